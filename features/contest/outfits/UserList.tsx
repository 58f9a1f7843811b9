import { type ReactElement, useCallback, useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { PagedResult, Party } from '#/data/records';
import { useScreenSize } from '#/platform/screen';
import { Icon, List, Text, Touchable } from '#/ui-kit/base';
import { closeDialog } from '#/ui-kit/dialog';
import { UserImage } from '#/ui-kit/people/UserImage';
import { t } from '#/ui-kit/texts';
import { useTheme } from '#/ui-kit/theme';
import { LoadFailure } from '#/ui-kit/widgets/LoadFailure';
import { loadVoters } from './loadVoters';

interface UserListProps {
  postUId: string;
  /** Scrolls with the voters. The title of the list then moves below it. */
  above?: ReactElement;
}

/** Lists the users who have voted for an outfit. */
export function UserList({ postUId, above }: UserListProps) {
  const { height } = useScreenSize();
  const { Colors } = useTheme();
  const [pages, setPages] = useState<readonly PagedResult<Party>[]>([]);
  const [isLoading, setLoading] = useState(true);

  // Dialogs are rendered outside the screen, so there is no store that could load the pages.
  const loadNextPage = useCallback(
    async (loadedPages: readonly PagedResult<Party>[]) => {
      setLoading(true);
      const page = await loadVoters(postUId, loadedPages.length + 1);
      if (page) setPages([...loadedPages, page]);
      setLoading(false);
    },
    [postUId],
  );
  useEffect(() => void loadNextPage([]), [loadNextPage]);
  const voters = pages.flatMap(({ Data }) => Data);
  const hasFailed = !isLoading && !pages.length;

  const title = (
    <>
      <Icon name="star" size={18} color="PrimaryColor" />
      <Text size="HeaderSize" weight="700" style={styles.title}>
        Kombini Oylayanlar
      </Text>
    </>
  );
  return (
    <View style={[styles.sheet, { height: height * (above ? 0.8 : 0.6) }]}>
      <View style={styles.head}>
        {above ? <View style={styles.spacer} /> : title}
        <Touchable aria-label={t('dialog_close_lowercase')} hitSlop={10} onPress={closeDialog}>
          <Icon outline="close" size={24} color="SoftGray" />
        </Touchable>
      </View>
      <List
        items={voters}
        header={
          above && (
            <>
              {above}
              {voters.length > 0 && <View style={styles.head}>{title}</View>}
            </>
          )
        }
        keyExtractor={({ PartyUId }) => `favorite_users_${PartyUId}`}
        renderItem={({ item: { ImageUrl, Name } }) => (
          <View style={styles.voter}>
            <UserImage size={32} imageUrl={ImageUrl} />
            <Text numberOfLines={1}>{Name}</Text>
          </View>
        )}
        separator={() => <View style={{ height: 1, backgroundColor: Colors.GrayBackground }} />}
        isLoading={isLoading}
        empty={hasFailed ? <LoadFailure onRetry={() => void loadNextPage([])} /> : null}
        onEndReached={pages.at(-1)?.HasNext ? () => void loadNextPage(pages) : undefined}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  sheet: { alignSelf: 'stretch', gap: 8, paddingHorizontal: 20 },
  head: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  title: { flex: 1 },
  spacer: { flex: 1 },
  voter: { flexDirection: 'row', alignItems: 'center', gap: 12, minHeight: 48 },
});
