/*
 * Draws prizes that another screen has already loaded, grouped into bands that open and close. The
 * screen sends no request of its own: it takes the list from the route, `prizeBands` groups it,
 * and each `Band` shows its prizes in a row that scrolls sideways. An empty list leads to a
 * placeholder.
 */
import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { NativeLoader } from '#/data/core';
import type { MissionPrize } from '#/data/records';
import { useScreenSize } from '#/platform/screen';
import { Text } from '#/ui-kit/base';
import { bandText, type PrizeBand, prizeBands } from '../prizes/prizeBands';
import { ScoreTile, showScoreInfo } from '../prizes/ScoreTile';
import { EmptyPicture } from '#/ui-kit/pictures';
import { Reward } from '#/features/rewards/Reward';
import { t, useLanguage } from '#/ui-kit/texts';
import { EmptyState } from '#/ui-kit/widgets/EmptyState';
import { CollapsibleCard } from '#/ui-kit/widgets/CollapsibleCard';
import type { ScreenProps } from '#/shell/routes/ScreenProps';

/** The prizes of a mission. The leaderboard screen passes them as route parameters. */
export class PrizeList extends NativeLoader<ScreenProps<'PrizeList'>> {
  /**
   * Sets only the title, as there is nothing to load.
   */
  override onOpen() {
    this.props.navigation.setOptions({ title: t('missions_tab_prizes') });
  }

  override renderContent() {
    // Could be missing or something other than a list, so it is checked with `Array.isArray`
    // before use. Anything else counts as no prizes and gives the empty state, not a crash in
    // `map`.
    const prizes = this.props.route.params?.prizes;
    // After a reload in a browser, the route has lost them.
    return <PrizeBands prizes={Array.isArray(prizes) ? prizes : []} />;
  }
}

function PrizeBands({ prizes }: { prizes: readonly MissionPrize[] }) {
  // The placeholder needs a height of its own within the scrolling page: on a screen 800 high it
  // gets 640.
  const { height } = useScreenSize();
  useLanguage();
  return (
    <ScrollView contentContainerStyle={styles.page}>
      {prizes.length > 0 ? (
        prizeBands(prizes).map((band, index) => (
          <Band key={band.head.MissionPrizeId ?? index} band={band} isFirst={index === 0} />
        ))
      ) : (
        <View style={{ height: height * 0.8 }}>
          <EmptyState title=" " description={`${t('empty_state_prize_list')}\n`} svg={<EmptyPicture name="prizes" />} />
        </View>
      )}
    </ScrollView>
  );
}

/**
 * One group of prizes under a shared heading. `head` supplies the text of that heading, `prizes`
 * the tiles.
 */
function Band({ band: { head, prizes }, isFirst }: { band: PrizeBand; isFirst: boolean }) {
  // `isFirst` is only the initial value. Later each band keeps its own state, so opening one
  // doesn't close another.
  const [isOpen, setOpen] = useState(isFirst);
  return (
    <CollapsibleCard
      header={
        <Text size={16} weight="600">
          {bandText(head)}
        </Text>
      }
      isOpen={isOpen}
      onToggle={() => setOpen(!isOpen)}
      openChevron="down"
    >
      <View style={styles.prizes}>
        <Text weight="600">Ödül</Text>
        <ScrollView horizontal showsHorizontalScrollIndicator={false} contentContainerStyle={styles.tiles}>
          {prizes.map((prize, index) => {
            // The index stands in only for a null or undefined id. An id of 0 is kept, because
            // `??` doesn't treat it as missing.
            const key = prize.MissionPrizeId ?? index;
            // `RWD` prizes carry a `Reward` to draw. Every other type falls through to a score
            // tile, which explains itself in a dialog when pressed, so a new type needs a case
            // here if it shouldn't look like a score.
            return prize.PrizeType === 'RWD' ? (
              <Reward
                key={key}
                reward={prize.Reward}
                imageSize={60}
                titleStyle={styles.regular}
                containerStyle={styles.tile}
              />
            ) : (
              <ScoreTile
                key={key}
                prize={prize}
                size={50}
                textStyle={styles.regular}
                onPress={() => showScoreInfo(prize, { button: 'KAPAT' })}
              />
            );
          })}
        </ScrollView>
      </View>
    </CollapsibleCard>
  );
}

/**
 * `flexGrow` lets the page fill the screen when the bands are short, and it still scrolls when
 * they are long.
 */
const styles = StyleSheet.create({
  page: { flexGrow: 1, padding: 16 },
  prizes: {
    padding: 12,
    gap: 10,
    borderWidth: 1,
    borderColor: '#F3F4F6',
    borderRadius: 12,
    backgroundColor: '#F5F5F5BF',
  },
  tiles: { gap: 8 },
  tile: { width: 100 },
  regular: { fontWeight: '400' },
});
