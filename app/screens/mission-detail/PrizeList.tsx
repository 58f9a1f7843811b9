/*
 * Lists the prizes handed over in the route's parameters, grouped by prizeBands into cards that
 * open and close. The screen class only sets the title and checks the parameter; PrizeBands draws
 * either the cards or the empty state, and Band keeps its own open state. Within an open card a
 * reward shows its picture and name, while any other prize is a score tile that explains itself in
 * a dialog when pressed.
 */
import { useState } from 'react';
import { ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import { NativeLoader } from '../../../data/core';
import type { MissionPrize } from '../../../data/records';
import { Icon, Image, Text, Touchable } from '../../../ui-kit/base';
import { Dialog } from '../../../ui-kit/dialog';
import { bandText, type PrizeBand, prizeBands } from '../../../ui-kit/missions/prizes/prizeBands';
import { scoreSentence } from '../../../ui-kit/missions/prizes/scorePrize';
import { scoreIcon, ScoreTile } from '../../../ui-kit/missions/prizes/UserMissionPrizes';
import { Picture } from '../../../ui-kit/pictures';
import { t, useLanguage } from '../../../ui-kit/texts';
import { useTheme } from '../../../ui-kit/theme';
import { EmptyState } from '../../../ui-kit/widgets/EmptyState';
import type { ScreenProps } from '../../routes/params';

/** The prizes that a ranking's page hands over. */
export class PrizeList extends NativeLoader<ScreenProps<'PrizeList'>> {
  override componentDidMount() {
    super.componentDidMount();
    // Set from here because the title is a translated text, looked up when the screen mounts.
    this.props.navigation.setOptions({ title: t('missions_tab_prizes') });
  }

  override renderContent() {
    // Anything but an array, a missing parameter included, counts as no prizes and leads to the
    // empty state rather than to an error in prizeBands.
    const prizes = this.props.route.params?.prizes;
    // A page that a browser loads anew has lost them.
    return <PrizeBands prizes={Array.isArray(prizes) ? prizes : []} />;
  }
}

function PrizeBands({ prizes }: { prizes: readonly MissionPrize[] }) {
  const { Colors } = useTheme();
  // Gives the empty state four fifths of the window, for example 640 of 800, so that it has room
  // to stand in within a scroll view, whose content has no height of its own.
  const { height } = useWindowDimensions();
  useLanguage();
  return (
    <ScrollView style={{ backgroundColor: Colors.DefaultPageBackground }} contentContainerStyle={styles.page}>
      {prizes.length > 0 ? (
        prizeBands(prizes).map((band, index) => (
          <Band key={band.head.MissionPrizeId ?? index} band={band} isFirst={index === 0} />
        ))
      ) : (
        <View style={{ height: height * 0.8 }}>
          <EmptyState
            title=" "
            description={`${t('empty_state_prize_list')}\n`}
            svg={
              <Picture
                name="emptyList"
                size={100}
                fill={Colors.TertiaryColor}
                fillStroke={Colors.PrimaryDarkColor}
                opacity={0.7}
              />
            }
          />
        </View>
      )}
    </ScrollView>
  );
}

/**
 * The first band starts open and the others closed. isFirst is read for the initial state only,
 * and since no band knows of the others, several can be open at once.
 */
function Band({ band: { head, prizes }, isFirst }: { band: PrizeBand; isFirst: boolean }) {
  const { Colors, Elevation } = useTheme();
  const [isOpen, setOpen] = useState(isFirst);
  return (
    <View style={[styles.card, Elevation.Level3, { backgroundColor: Colors.DefaultBackground }]}>
      <Touchable label="prize_band" aria-expanded={isOpen} onPress={() => setOpen(!isOpen)} style={styles.header}>
        <Text size={16} weight="600" style={styles.grow}>
          {bandText(head)}
        </Text>
        <Icon outline={isOpen ? 'chevron-down' : 'chevron-right'} size={24} />
      </Touchable>
      {isOpen && (
        <View style={styles.open}>
          <Text weight="600">Ödül</Text>
          <ScrollView horizontal showsHorizontalScrollIndicator={false} contentContainerStyle={styles.tiles}>
            {prizes.map((prize, index) => {
              // Falls back on the position for a prize without an id; React needs keys that differ
              // among the tiles of one row.
              const key = prize.MissionPrizeId ?? index;
              // Only 'RWD' prizes are read through Reward, which may be missing: the tile then
              // stays, without a picture or a name. These tiles do not react to a press.
              return prize.PrizeType === 'RWD' ? (
                <View key={key} style={styles.tile}>
                  <Image source={prize.Reward?.ImageUrl} contentFit="contain" style={styles.picture} />
                  <Text size="SmallSize" align="center">
                    {prize.Reward?.Name}
                  </Text>
                </View>
              ) : (
                <ScoreTile key={key} prize={prize} size={50} textStyle={styles.regular} onPress={() => tellScore(prize)} />
              );
            })}
          </ScrollView>
        </View>
      )}
    </View>
  );
}

/**
 * Explains a score prize in a dialog, titled with the name of its score type or, where there is
 * none, with a general title. If Dialog is not set, the press does nothing.
 */
function tellScore(prize: MissionPrize) {
  Dialog?.createContent(
    prize.ScoreType?.Name ?? 'İşlem Puanı',
    <Text align="center" style={styles.sentence}>
      {scoreSentence(prize)}
    </Text>,
    { negativeButton: { text: 'KAPAT' } },
    true,
    scoreIcon(prize),
  );
}

const styles = StyleSheet.create({
  page: { flexGrow: 1, padding: 20, gap: 12, alignItems: 'center' },
  grow: { flex: 1 },
  card: { width: '98%', borderRadius: 16 },
  header: { flexDirection: 'row', alignItems: 'center', minHeight: 56, paddingHorizontal: 16 },
  open: {
    margin: 12,
    marginTop: 0,
    padding: 12,
    gap: 10,
    borderWidth: 1,
    borderColor: '#F3F4F6',
    borderRadius: 12,
    backgroundColor: '#F5F5F5BF',
  },
  tiles: { gap: 8 },
  tile: { width: 100, alignItems: 'center', gap: 6 },
  picture: { width: 60, height: 60 },
  regular: { fontWeight: '400' },
  sentence: { paddingHorizontal: 20, paddingBottom: 8 },
});
