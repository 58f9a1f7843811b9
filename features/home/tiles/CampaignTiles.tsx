/*
 * Lays out the shortcuts in two columns. Four tiles just navigate, but the survey tile first
 * checks a stored mark in `openSurvey`: it either starts the introduction, which belongs to the
 * `TourZone` around the tile, or opens the survey. The mark is set here after the introduction,
 * and the survey epics set it back to 'false' when the first form has another id.
 */
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { focusedScreen } from '#/data/core';
import { keyValueStore } from '#/platform/keyValueStore';
import { syncStore } from '#/platform/syncStore';
import { rootStore, setShowTooltip } from '#/shell/rootStore';
import { systemConst } from '#/shell/systemConst';
import { TourZone } from '#/shell/tour/TourZone';
import { Text } from '#/ui-kit/base';
import { navigate } from '#/ui-kit/navigation';
import { readableOn, useTheme } from '#/ui-kit/theme';
import type { HomeState } from '../homeSlices';
import { SmallTile, TallTile } from './Tile';

/** Shows an introduction on the first press, and opens the survey on all others. */
async function openSurvey(): Promise<void> {
  // Ignore a second press while the introduction is opening.
  if (rootStore.getState().currentInfo.tooltip) return;
  // Taken before the `await`, so that the survey opens from the screen that was pressed, even if
  // the focus changes while the mark is read.
  const screen = focusedScreen();
  const { IsShowDevidiDescription, IsShowTooltip } = systemConst;
  // A missing mark counts as unknown, so the introduction is shown. If reading fails, the survey
  // counts as known, or a device with broken storage might never get past the introduction.
  const isKnown = await keyValueStore.get(IsShowDevidiDescription).then(
    (mark) => mark === 'true',
    () => true,
  );
  if (isKnown) return screen.navigate('Survey');
  setShowTooltip(true);
  syncStore.set(IsShowTooltip, 'true');
  // Stored last, after the introduction has been requested, so the next press finds 'true' and
  // opens the survey.
  await keyValueStore.set(IsShowDevidiDescription, 'true');
}

export function CampaignTiles() {
  const { Colors, Elevation } = useTheme();
  const params = useSelector(({ currentInfo }: HomeState) => currentInfo.params);
  // Becomes the part after the colon in the tour text. It is empty if the parameters aren't there
  // yet or none has this code.
  const step = params?.find(({ Code }) => Code === 'Devidi')?.Value ?? '';
  // Small and tall tiles have no background of their own, so it comes from here, together with the
  // shadow.
  const card = [Elevation.Level3, { backgroundColor: Colors.DefaultBackground }];
  return (
    <View style={styles.columns}>
      <View style={styles.column}>
        <TallTile title={'Başarının\nDedikodusu'} route="Kudos" style={card} />
        <SmallTile title="Oyna Kazan" name="question_human" onPress={() => navigate('Forms')} style={card} />
      </View>
      <View style={styles.column}>
        <SmallTile
          title={'Sahanın\nYıldızları'}
          name="rate_stars"
          onPress={() => navigate('LeaderboardMissions')}
          style={card}
        />
        <SmallTile title="Düello" name="duel" onPress={() => navigate('StartDuel')} style={card} />
        <TourZone zone={1} text={`Devidi:${step}`}>
          <SmallTile title="Devidi" name="devidi" onPress={openSurvey} style={card}>
            <View style={[styles.pill, { backgroundColor: Colors.PrimaryColor }]}>
              <Text size="MinSize" weight="600" color={readableOn(Colors.PrimaryColor, '#FFFFFF')}>
                Yeni
              </Text>
            </View>
          </SmallTile>
        </TourZone>
      </View>
    </View>
  );
}

/**
 * Columns stretch to the same height, and the tall tile takes what is left in the first one. So
 * its two tiles end level with the three beside them.
 */
const styles = StyleSheet.create({
  columns: { flexDirection: 'row', gap: 12, marginTop: 8, paddingHorizontal: 20 },
  column: { flex: 1, gap: 12 },
  pill: { borderRadius: 10, paddingHorizontal: 8, paddingVertical: 2 },
});
