import { StyleSheet, View } from 'react-native';
import type { KudosCondition, PagedResult, RewardDefinition } from '#/data/records';
import { List, Skeleton, Text, Touchable } from '#/ui-kit/base';
import { connectSlice } from '#/ui-kit/connectSlice';
import { navigate } from '#/ui-kit/navigation';
import { EmptyPicture } from '#/ui-kit/pictures';
import { readableOn, useTenant, useTheme } from '#/ui-kit/theme';
import { EmptyState, type IEmptyStateProps } from '#/ui-kit/widgets/EmptyState';
import { Allowance } from './Allowance';
import { TitleCard, TitleRow } from './KudosTitle';

export interface KudosListProps {
  isLoading?: boolean;
  kudosConditions: KudosCondition[] | null;
  userKudosRewards: PagedResult<RewardDefinition> | null;
}

const keyOf = ({ RewardUId }: RewardDefinition) => `kli_${RewardUId}`;

const nothingFound: IEmptyStateProps = {
  title: 'Kayıt Bulunamadı',
  description: 'Aradığınız kriterlere uygun sonuç bulamadık.',
};
const nothingToSend: IEmptyStateProps = { title: 'Henüz gönderebileceğin taktir bulunmuyor.', description: null };

export function KudosList({ isLoading, kudosConditions, userKudosRewards }: KudosListProps) {
  const { whispersKudos, hasPlainEmptyKudos } = useTenant();
  return (
    <>
      <List
        // Remount the list, since it can't change its number of columns.
        key={String(whispersKudos)}
        items={userKudosRewards?.Data}
        page={userKudosRewards}
        keyExtractor={keyOf}
        renderItem={({ item: reward }) =>
          whispersKudos ? <TitleCard reward={reward} /> : <TitleRow reward={reward} />
        }
        numColumns={whispersKudos ? 2 : 1}
        isLoading={isLoading}
        loading={<Placeholders />}
        header={
          whispersKudos ? (
            <Text size="HeaderSize" weight="700" style={styles.heading}>
              Fısıltılar
            </Text>
          ) : null
        }
        empty={
          <EmptyState svg={<EmptyPicture name="kudos" />} {...(hasPlainEmptyKudos ? nothingFound : nothingToSend)} />
        }
        contentStyle={styles.content}
      />
      <SendButton conditions={kudosConditions} />
    </>
  );
}

function Placeholders() {
  return [0, 1, 2, 3].map((row) => (
    <View key={row} style={styles.placeholder}>
      <Skeleton width={36} height={36} />
      <Skeleton width="60%" />
    </View>
  ));
}

function SendButton({ conditions }: { conditions: KudosCondition[] | null }) {
  const { Colors } = useTheme();
  const { newKudosText } = useTenant();
  return (
    <Touchable
      onPress={() => navigate('SendKudos', {})}
      style={[styles.button, { backgroundColor: Colors.PrimaryColor }]}
    >
      <Text size="TextFieldSize" weight="700" color={readableOn(Colors.PrimaryColor, Colors.PrimaryInvertedColor)}>
        {newKudosText}
      </Text>
      {conditions && <Allowance conditions={conditions} style={styles.allowance} />}
    </Touchable>
  );
}

export const createCurrentUserKudosList = connectSlice(KudosList, ['kudosConditions', 'userKudosRewards']);

const styles = StyleSheet.create({
  content: { paddingHorizontal: 12, paddingVertical: 8 },
  heading: { margin: 8 },
  placeholder: { flexDirection: 'row', alignItems: 'center', gap: 12, padding: 16 },
  button: { minHeight: 52, margin: 16, borderRadius: 8, alignItems: 'center', justifyContent: 'center' },
  allowance: { position: 'absolute', right: 12 },
});
