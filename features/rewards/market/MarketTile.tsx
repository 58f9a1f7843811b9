import { StyleSheet } from 'react-native';
import type { RewardDefinition } from '#/data/records';
import { Text, Touchable } from '#/ui-kit/base';
import { useTheme } from '#/ui-kit/theme';
import { ValueInfos } from '#/ui-kit/values/ValueInfos';
import { Reward } from '../Reward';
import { priceOf } from './purchase';

interface Props {
  reward: RewardDefinition;
  onPress: (reward: RewardDefinition) => void;
}

/** A reward for sale, with its price. */
export function MarketTile({ reward, onPress }: Props) {
  const { Colors } = useTheme();
  const isForSale = Number(reward.MaxCount) !== 0;
  return (
    <Touchable
      eventName={`market_${reward.RewardUId}`}
      disabled={!isForSale}
      onPress={() => onPress(reward)}
      style={[styles.tile, { backgroundColor: Colors.DefaultBackground }, !isForSale && styles.faded]}
    >
      <Reward reward={reward} hideName imageSize={80} />
      <Text weight="600" align="center" numberOfLines={2}>
        {reward.Name}
      </Text>
      <ValueInfos valueInfos={priceOf(reward.RewardCosts)} useSeparator showDecimal />
    </Touchable>
  );
}

const styles = StyleSheet.create({
  tile: {
    flex: 1,
    alignItems: 'center',
    gap: 8,
    padding: 12,
    borderWidth: 1,
    borderColor: '#F4F4F5',
    borderRadius: 12,
  },
  faded: { opacity: 0.5 },
});
