import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import type { MissionPrize, TopicPrize } from '#/data/records';
import { ScoreTile, showScoreInfo } from '#/features/missions/prizes/ScoreTile';
import { bandText, type PrizeBand, prizeBands } from '#/features/missions/prizes/prizeBands';
import { Reward } from '#/features/rewards/Reward';
import { Text } from '#/ui-kit/base';
import { EmptyPicture } from '#/ui-kit/pictures';
import { t, useLanguage } from '#/ui-kit/texts';
import { useTheme } from '#/ui-kit/theme';
import { EmptyState } from '#/ui-kit/widgets/EmptyState';
import { CollapsibleCard } from '#/ui-kit/widgets/CollapsibleCard';

/** The prizes of contests and missions only differ in the name of their id. */
const asPrize = ({ TopicPrizeId, ...prize }: TopicPrize): MissionPrize => ({ ...prize, MissionPrizeId: TopicPrizeId });

/** Groups the prizes by the ranks that win them. */
export function ContestPrizes({ prizes }: { prizes: readonly TopicPrize[] | undefined }) {
  useLanguage();
  const bands = prizeBands(prizes?.map(asPrize));
  if (!bands.length) {
    return <EmptyState svg={<EmptyPicture name="cup" />} title={null} description={t('empty_state_prize_list')} />;
  }
  return (
    <ScrollView contentContainerStyle={styles.list}>
      {bands.map((band, index) => (
        <Band key={band.head.MissionPrizeId} band={band} isFirst={index === 0} />
      ))}
    </ScrollView>
  );
}

function Band({ band: { head, prizes }, isFirst }: { band: PrizeBand; isFirst: boolean }) {
  const { Colors } = useTheme();
  const [isOpen, setOpen] = useState(isFirst);
  const showInfo = (prize: MissionPrize) => showScoreInfo(prize, { button: t('dialog_close_upper') });
  return (
    <CollapsibleCard
      openChevron="down"
      header={<Text weight="600">{bandText(head)}</Text>}
      isOpen={isOpen}
      onToggle={() => setOpen(!isOpen)}
    >
      <View style={[styles.box, { backgroundColor: Colors.LightGray }]}>
        <Text size="SmallSize" weight="600">
          Ödül
        </Text>
        <ScrollView horizontal showsHorizontalScrollIndicator={false} contentContainerStyle={styles.tiles}>
          {prizes.map((prize) =>
            prize.PrizeType === 'RWD' ? (
              <Reward key={prize.MissionPrizeId} reward={prize.Reward} imageSize={60} containerStyle={styles.tile} />
            ) : (
              <ScoreTile key={prize.MissionPrizeId} prize={prize} size={60} onPress={() => showInfo(prize)} />
            ),
          )}
        </ScrollView>
      </View>
    </CollapsibleCard>
  );
}

const styles = StyleSheet.create({
  list: { padding: 20 },
  box: { gap: 8, padding: 12, borderRadius: 12 },
  tiles: { gap: 8 },
  tile: { width: 110 },
});
