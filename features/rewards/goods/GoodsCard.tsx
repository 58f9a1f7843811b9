import { StyleSheet, View } from 'react-native';
import type { UserReward } from '#/data/records';
import { Text, Touchable } from '#/ui-kit/base';
import { readableOn, useTheme } from '#/ui-kit/theme';
import { Reward } from '../Reward';

interface Props {
  goods: UserReward;
  /** When it was bought. */
  day?: string;
  onPress: (goods: UserReward) => void;
}

/** Things of one kind that somebody holds, with how many there are. */
export function GoodsCard({ goods, day, onPress }: Props) {
  const { Colors, Elevation } = useTheme();
  const count = goods.RewardCount ?? 0;
  return (
    <Touchable
      label={`goods_${goods.RewardUId}`}
      onPress={() => onPress(goods)}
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
      {count > 1 && (
        <View style={[styles.count, { backgroundColor: Colors.PrimaryColor }]}>
          <Text size="SmallSize" weight="700" color={readableOn(Colors.PrimaryColor, Colors.PrimaryInvertedColor)}>
            {count}
          </Text>
        </View>
      )}
    </Touchable>
  );
}

const styles = StyleSheet.create({
  card: { flex: 1, minHeight: 170, alignItems: 'center', justifyContent: 'center', gap: 8, margin: 2, padding: 12, borderRadius: 12 },
  count: {
    position: 'absolute',
    top: 8,
    right: 8,
    minWidth: 24,
    height: 24,
    borderRadius: 12,
    paddingHorizontal: 6,
    alignItems: 'center',
    justifyContent: 'center',
  },
});
