import type { ReactElement, ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import type { PagedResult, UserReward } from '#/data/records';
import { Image, List, Skeleton, Text } from '#/ui-kit/base';
import { connectSlice } from '#/ui-kit/connectSlice';
import { EmptyPicture } from '#/ui-kit/pictures';
import { dateText } from '#/ui-kit/texts';
import { useTheme } from '#/ui-kit/theme';
import { EmptyState } from '#/ui-kit/widgets/EmptyState';

interface KudosRowsProps {
  page: PagedResult<UserReward> | null;
  isLoading?: boolean;
  /** Scrolls with the rows. */
  header: ReactElement;
  renderSentence: (kudos: UserReward) => ReactNode;
}

const keyOf = ({ UserRewardId, RewardUId, WinTime }: UserReward, index: number) =>
  UserRewardId ?? `kli_${RewardUId}_${WinTime}_${index}`;

function KudosRows({ page, isLoading, header, renderSentence }: KudosRowsProps) {
  return (
    <List
      items={page?.Data}
      page={page}
      keyExtractor={keyOf}
      renderItem={({ item: kudos }) => <KudosRow kudos={kudos} sentence={renderSentence(kudos)} />}
      isLoading={isLoading}
      header={header}
      loading={<Placeholders />}
      empty={
        <EmptyState
          svg={<EmptyPicture name="kudos" />}
          title="Seçili takdirde henüz bir kayıt bulunmuyor."
          description={null}
        />
      }
      contentStyle={styles.rows}
    />
  );
}

function KudosRow({ kudos, sentence }: { kudos: UserReward; sentence: ReactNode }) {
  const { Colors } = useTheme();
  const { ImageUrl, CurrentStatusExplanation: note, WinTime } = kudos;
  return (
    <View style={[styles.row, { borderBottomColor: Colors.GrayBackground }]}>
      <Image source={ImageUrl} mode="mobile" contentFit="contain" style={styles.picture} />
      <View style={styles.words}>
        {!!note && <Text weight="700">{`"${note}"`}</Text>}
        {sentence}
        <Text size="SmallSize" color="SecondaryTextColor">
          {dateText(WinTime, 'DD/MM/YYYY HH:mm')}
        </Text>
      </View>
    </View>
  );
}

function Placeholders() {
  return [0, 1, 2, 3].map((row) => (
    <View key={row} style={[styles.row, styles.plain]}>
      <Skeleton width={36} height={36} />
      <Skeleton width="70%" height={36} />
    </View>
  ));
}

const Name = ({ children }: { children?: string }) => (
  <Text weight="700" color="PrimaryColor">
    {children}
  </Text>
);

type Rows = Omit<KudosRowsProps, 'renderSentence'>;

function ReceivedKudos(props: Rows) {
  const renderSentence = ({ ReferenceParty: sender, Name: title }: UserReward) =>
    sender && (
      <Text>
        <Name>{sender.Name}</Name> tarafından {title} olarak aday gösterildin.
      </Text>
    );
  return <KudosRows {...props} renderSentence={renderSentence} />;
}

/** Kudos between all users, not only those that the signed-in user has given. */
function KudosOfAll(props: Rows) {
  const renderSentence = ({ ReferenceParty: sender, Party: receiver, Name: title }: UserReward) =>
    sender &&
    receiver && (
      <Text>
        <Name>{sender.Name}</Name>, <Name>{receiver.Name}</Name> için {title} mesajı gönderdi.
      </Text>
    );
  return <KudosRows {...props} renderSentence={renderSentence} />;
}

export const createReceivedKudos = connectSlice(ReceivedKudos, { page: 'userKudosRewards' });
export const createKudosOfAll = connectSlice(KudosOfAll, { page: 'allKudosRewards' });

const styles = StyleSheet.create({
  rows: { paddingHorizontal: 16, paddingBottom: 24 },
  row: { flexDirection: 'row', gap: 12, paddingVertical: 12, borderBottomWidth: 1 },
  plain: { borderBottomWidth: 0 },
  picture: { width: 36, height: 36 },
  words: { flex: 1, gap: 4 },
});
