import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import type { UserReward } from '#/data/records';
import { Text, Touchable } from '#/ui-kit/base';
import { useTheme } from '#/ui-kit/theme';
import { CountMark } from '../CountMark';
import { Reward } from '../Reward';
import { openGoods } from './openGoods';

interface Props {
  goods: UserReward;
  /** The purchase date. */
  day?: string;
  countStyle?: StyleProp<ViewStyle>;
  /** Replaces the dialog with the details. */
  onPress?: (goods: UserReward) => unknown;
  onUse?: (goods: UserReward) => void;
}

/** The goods of one kind that a user has, with their number. */
export function GoodsCard({ goods, day, countStyle, onPress, onUse }: Props) {
  const { Colors, Elevation } = useTheme();
  return (
    <Touchable
      eventName={`goods_${goods.RewardUId}`}
      onPress={() => (onPress ? onPress(goods) : openGoods(goods, onUse))}
      style={[styles.card, Elevation.Level2, { backgroundColor: Colors.DefaultBackground }]}
    >
      <Reward reward={goods} hideName imageSize={80} />
      <Text weight="700" align="center" numberOfLines={2}>
        {goods.Name}
      </Text>
      {!!day && (
        <View>
          <Text size="SmallSize" align="center">
            Satın Alma
          </Text>
          <Text size="SmallSize" align="center">
            {day}
          </Text>
        </View>
      )}
      <CountMark count={goods.RewardCount} style={countStyle} />
    </Touchable>
  );
}

const styles = StyleSheet.create({
  card: {
    flex: 1,
    minHeight: 170,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 8,
    margin: 2,
    padding: 12,
    borderRadius: 12,
  },
});
