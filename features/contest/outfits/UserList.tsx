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
  /** Scrolls with the voters, whose title then stands below it. */
  above?: ReactElement;
}

/** Who has voted for an outfit. */
export function UserList({ postUId, above }: UserListProps) {
  const { height } = useScreenSize();
  const { Colors } = useTheme();
  const [voters, setVoters] = useState<PagedResult<Party> | null>(null);
  const [isLoading, setLoading] = useState(true);

  const load = useCallback(
    async (number: number) => {
      setLoading(true);
      const page = await loadVoters(postUId, number);
      if (page) {
        setVoters((before) => ({ ...page, Data: [...(number > 1 && before ? before.Data : []), ...page.Data] }));
      }
      setLoading(false);
    },
    [postUId],
  );
  useEffect(() => void load(1), [load]);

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
        {above ? <View style={styles.title} /> : title}
        <Touchable aria-label={t('dialog_close_lowercase')} hitSlop={10} onPress={closeDialog}>
          <Icon outline="close" size={24} color="SoftGray" />
        </Touchable>
      </View>
      <List
        items={voters?.Data}
        header={
          above && (
            <>
              {above}
              {!!voters?.Data.length && <View style={styles.head}>{title}</View>}
            </>
          )
        }
        keyOf={({ PartyUId }) => `favorite_users_${PartyUId}`}
        drawItem={({ ImageUrl, Name }) => (
          <View style={styles.voter}>
            <UserImage size={32} imageUrl={ImageUrl} />
            <Text numberOfLines={1}>{Name}</Text>
          </View>
        )}
        separator={() => <View style={{ height: 1, backgroundColor: Colors.GrayBackground }} />}
        isLoading={isLoading}
        empty={voters ? null : <LoadFailure onRetry={() => void load(1)} />}
        onEndReached={voters?.HasNext ? () => void load(Number(voters.PageNumber) + 1) : undefined}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  sheet: { alignSelf: 'stretch', gap: 8, paddingHorizontal: 20 },
  head: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  title: { flex: 1 },
  voter: { flexDirection: 'row', alignItems: 'center', gap: 12, minHeight: 48 },
});
