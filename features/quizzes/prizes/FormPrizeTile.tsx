import { StyleSheet, View } from 'react-native';
import type { FormPrize } from '#/data/records';
import { Reward } from '#/features/rewards/Reward';
import { ServerIcon, Text } from '#/ui-kit/base';
import { useTheme } from '#/ui-kit/theme';
import { prizeCaption, withBareValue } from './prizeBands';

const certificateGreen = '#66C61C';

interface FormPrizeTileProps {
  prize: FormPrize;
  /** Without a background. Multipliers appear as plain numbers. */
  isPlain?: boolean;
  isLarge?: boolean;
}

/** One prize of a form: a reward with its picture, or a score. */
export function FormPrizeTile({ prize, isPlain = false, isLarge = false }: FormPrizeTileProps) {
  const { Colors } = useTheme();
  if (prize.PrizeType !== 'SCR') {
    return <Reward reward={prize.Reward} imageSize={50} fontSize={10} containerStyle={styles.tile} />;
  }
  const color = prize.ScoreType?.Name === 'Certificate' ? certificateGreen : Colors.PrimaryColor;
  const background = isPlain ? Colors.DefaultBackground : `${color}${isLarge ? '1A' : '3A'}`;
  return (
    <View style={styles.tile}>
      <View style={[styles.badge, isLarge && styles.large, { backgroundColor: background }]}>
        <ServerIcon name={prize.ScoreType?.Icon} size={24} color={color} />
      </View>
      <Text size={isLarge ? 'SmallSize' : 'MinSize'} weight="700" align="center">
        {prizeCaption(isPlain ? withBareValue(prize) : prize)}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  tile: { width: 72, alignItems: 'center', gap: 6 },
  badge: { width: 50, height: 50, borderRadius: 25, alignItems: 'center', justifyContent: 'center' },
  large: { width: 64, height: 64, borderRadius: 32 },
});
