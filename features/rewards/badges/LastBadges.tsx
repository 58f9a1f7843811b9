import type { ReactElement } from 'react';
import { type ImageStyle, ScrollView, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { useFontScale } from '#/platform/screen';
import { Text, Touchable } from '#/ui-kit/base';
import { t } from '#/ui-kit/texts';
import { useTheme } from '#/ui-kit/theme';
import { type AnyReward, Reward } from '../Reward';

export interface LastBadgesProps {
  lastRewards?: readonly AnyReward[] | null;
  isLoading?: boolean;
  title?: string;
  hideHeader?: boolean;
  onPressAll?: () => void;
  renderEmptyState?: () => ReactElement;
  containerStyle?: StyleProp<ViewStyle>;
  contentStyle?: StyleProp<ViewStyle>;
  rewardStyle?: StyleProp<ImageStyle>;
}

const keyOf = (reward: AnyReward, index: number) =>
  `${'UserRewardId' in reward ? reward.UserRewardId : index}_${reward.RewardUId}`;

/** A row of the latest badges, with a button that leads to all of them. */
export function LastBadges(props: LastBadgesProps) {
  const { lastRewards, title = 'Son Kazandığım Rozetler', contentStyle, rewardStyle } = props;
  const isLoading = props.isLoading && !lastRewards;
  const { Text: Sizes } = useTheme();
  // Names have only one line, so large fonts need wider tiles.
  const tile = { width: 112 * useFontScale() };
  const appearance = {
    singleLine: true,
    imageSize: 90,
    fontSize: Sizes.TextSize,
    containerStyle: [tile, contentStyle],
    imageStyle: rewardStyle,
  };
  return (
    <View style={props.containerStyle}>
      {!props.hideHeader && (
        <View style={styles.header}>
          <Text weight="700" style={styles.title}>
            {title}
          </Text>
          <Touchable aria-label={t('button_all')} labelSuffix={title} hitSlop={10} onPress={props.onPressAll}>
            <Text text="button_all" color="PrimaryColor" />
          </Touchable>
        </View>
      )}
      {isLoading || lastRewards?.length ? (
        <ScrollView
          horizontal
          showsHorizontalScrollIndicator={false}
          keyboardShouldPersistTaps="handled"
          contentContainerStyle={styles.row}
        >
          {isLoading
            ? [0, 1, 2, 3].map((place) => <Reward key={place} showPlaceholder {...appearance} />)
            : lastRewards?.map((reward, index) => (
                <Reward key={keyOf(reward, index)} reward={reward} showDetail {...appearance} />
              ))}
        </ScrollView>
      ) : (
        props.renderEmptyState?.()
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  header: { flexDirection: 'row', alignItems: 'center', gap: 12, paddingHorizontal: 16, paddingBottom: 8 },
  title: { flex: 1 },
  // Aligns a name that fills its tile with the title above.
  row: { gap: 8, paddingHorizontal: 6 },
});
