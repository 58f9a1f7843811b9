/*
 * Picks the shortcuts by the tenant's `homeTiles`: the campaign tiles, the whisper boxes, or a
 * plain pair of big tiles defined here. With any other value, nothing is rendered.
 */
import { StyleSheet, View } from 'react-native';
import { useScreenSize } from '#/platform/screen';
import { useTenant, useTheme } from '#/ui-kit/theme';
import { CampaignTiles } from './CampaignTiles';
import { BigTile } from './Tile';
import { WhisperBoxes } from './WhisperBoxes';

/** The shortcuts at the bottom of the home screen. */
export function HomeTiles() {
  const { homeTiles } = useTenant();
  if (homeTiles === 'campaigns') return <CampaignTiles />;
  if (homeTiles === 'whispers') return <WhisperBoxes />;
  return homeTiles === 'kudosAndBadges' ? <KudosAndBadges /> : null;
}

function KudosAndBadges() {
  const { Elevation } = useTheme();
  const { width } = useScreenSize();
  // Two cards and the gap of 20 leave 20 at either edge: on a width of 390, each card has 165, and
  // 165 + 20 + 165 = 350.
  const card = [Elevation.Level3, { width: width / 2 - 30 }];
  return (
    <View style={styles.row}>
      <BigTile title="Kudos" name="kudos" route="Kudos" style={card} />
      <BigTile title="Rozetler" name="rewards" route="Badges" style={card} />
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', justifyContent: 'center', gap: 20, paddingVertical: 8 },
});
