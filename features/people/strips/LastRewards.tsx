import type { ReactElement } from 'react';
import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';
import type { UserReward } from '#/data/records';
import { LastBadges } from '#/features/rewards/badges/LastBadges';
import { Text, Touchable } from '#/ui-kit/base';
import { connectSlice } from '#/ui-kit/connectSlice';
import { useErrorRetry } from '#/ui-kit/loadStatus';
import { EmptyPicture } from '#/ui-kit/pictures';
import { t, useLanguage } from '#/ui-kit/texts';
import { LoadFailure } from '#/ui-kit/widgets/LoadFailure';

export interface LastRewardsProps {
  lastRewards?: readonly UserReward[] | null;
  isLoading?: boolean;
  title?: string;
  /** True if the rewards belong to another user. */
  isOtherUser?: boolean;
  renderEmptyState?: () => ReactElement;
  /** True while a manager views a team: only its members have rewards. */
  needsMember?: boolean;
  /** Opens the full list. Without it, there is no button for that. */
  onPressAll?: () => void;
  containerStyle?: StyleProp<ViewStyle>;
  headerStyle?: StyleProp<ViewStyle>;
  titleStyle?: StyleProp<TextStyle>;
}

/** A user's latest badges or goods. */
export function LastRewards({
  lastRewards,
  isLoading,
  renderEmptyState,
  onPressAll,
  needsMember,
  ...props
}: LastRewardsProps) {
  useLanguage();
  const retry = useErrorRetry();

  const title = props.title ?? t(props.isOtherUser ? 'their_last_badges' : 'reward_last_badges');
  const renderEmpty = () => {
    if (needsMember) return <NoRewards text={t('reward_last_badges_select_user')} />;
    if (retry) return <LoadFailure isSmall onRetry={retry} />;
    return (
      renderEmptyState?.() ?? (
        <NoRewards text={t(props.isOtherUser ? 'empty_state_compare_user_badge' : 'reward_last_empty_state_title')} />
      )
    );
  };
  return (
    <View style={props.containerStyle}>
      <View style={[styles.header, props.headerStyle]}>
        <Text
          role="heading"
          size="HeaderSize"
          weight="700"
          color="PrimaryDarkColor"
          style={[styles.title, props.titleStyle]}
        >
          {title}
        </Text>
        {onPressAll && (
          <Touchable
            aria-label={t('button_all')}
            labelSuffix={title}
            eventName="index_showAll_LastBadges"
            hitSlop={10}
            onPress={onPressAll}
          >
            <Text text="button_all" size="TextFieldSize" color="SecondaryTextColor" />
          </Touchable>
        )}
      </View>
      <LastBadges
        hideHeader
        lastRewards={needsMember ? null : lastRewards}
        isLoading={isLoading && !needsMember}
        renderEmptyState={renderEmpty}
      />
    </View>
  );
}

/** Replaces an empty strip of rewards. */
export function NoRewards({ text, areGoods = false }: { text: string; areGoods?: boolean }) {
  return (
    <View style={styles.empty}>
      <EmptyPicture name={areGoods ? 'market' : 'medal'} />
      <Text color="SecondaryTextColor" align="center">
        {text}
      </Text>
    </View>
  );
}

export const createCurrentUserLastBadges = connectSlice(LastRewards, { lastRewards: 'userRewards' });

const Goods = (strip: LastRewardsProps) => (
  <LastRewards
    title={t(strip.isOtherUser ? 'goods' : 'reward_purchase_goods')}
    renderEmptyState={() => (
      <NoRewards areGoods text={t(strip.isOtherUser ? 'their_goods_empty' : 'reward_purches_emptystate_title')} />
    )}
    {...strip}
  />
);

export const createCurrentUserLastGoods = connectSlice(Goods, { lastRewards: 'userGoods' });

const styles = StyleSheet.create({
  header: { flexDirection: 'row', alignItems: 'center', gap: 12, paddingHorizontal: 16, paddingVertical: 8 },
  title: { flex: 1 },
  empty: { alignItems: 'center', gap: 8, paddingHorizontal: 12 },
});
