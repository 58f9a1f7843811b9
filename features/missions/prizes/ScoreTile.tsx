/*
 * Shows a prize in points as a tile, and explains it in a dialog. The two are separate: the tile
 * only reports a press through `onPress`, and the caller decides whether to open the dialog and
 * what to add to it. Both use the same icon.
 */
import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, type TextStyle, View } from 'react-native';
import type { MissionPrize } from '#/data/records';
import { ServerIcon, Text, Touchable } from '#/ui-kit/base';
import { show } from '#/ui-kit/dialog';
import { useTheme } from '#/ui-kit/theme';
import { scoreLabel, scoreSentence } from './scorePrize';

interface ScoreTileProps {
  prize: MissionPrize;
  size: number;
  onPress: () => void;
  textStyle?: StyleProp<TextStyle>;
}

/**
 * `||` rather than `??`, so that an empty icon name also falls back to the coins.
 */
const iconOf = ({ ScoreType }: MissionPrize) => ScoreType?.Icon || 'coins';

/** Icon and amount of a prize in points. */
export function ScoreTile({ prize, size, onPress, textStyle }: ScoreTileProps) {
  const { Colors } = useTheme();
  // Half the size as radius makes a circle. At size 64 the icon would be 44.8 wide, so its cap of
  // 40 applies; at size 50 it is 35.
  const disc = { width: size, height: size, borderRadius: size / 2, backgroundColor: Colors.PrimaryTextColor };
  return (
    <Touchable eventName={`prize_${prize.MissionPrizeId}`} onPress={onPress} style={styles.tile}>
      <View style={[styles.disc, disc]}>
        {/* At 70% of the disc's size, the corners of a square icon stay inside. */}
        <ServerIcon name={iconOf(prize)} size={Math.min(40, size * 0.7)} color="DefaultBackground" />
      </View>
      <Text size={12} weight="700" align="center" style={textStyle}>
        {scoreLabel(prize)}
      </Text>
    </Touchable>
  );
}

interface ScoreInfoOptions {
  button: string;
  /**
   * Shown below the sentence; `false` or nothing adds no content.
   */
  more?: ReactNode;
}

/** Opens a dialog that explains how the prize is earned. */
export function showScoreInfo(prize: MissionPrize, { button, more }: ScoreInfoOptions): void {
  const content = (
    <View style={styles.told}>
      <Text align="center">{scoreSentence(prize)}</Text>
      {more}
    </View>
  );
  // This fallback titles the dialog only. The sentence inside takes its own fallback name from
  // `scorePrize`.
  const title = prize.ScoreType?.Name ?? 'İşlem Puanı';
  show({ title, content, icon: iconOf(prize), buttons: { negativeButton: { text: button } } });
}

const styles = StyleSheet.create({
  tile: { minWidth: 110, maxWidth: 160, alignItems: 'center', gap: 6 },
  disc: { alignItems: 'center', justifyContent: 'center' },
  told: { alignItems: 'center', gap: 16, paddingHorizontal: 20, paddingBottom: 8 },
});
