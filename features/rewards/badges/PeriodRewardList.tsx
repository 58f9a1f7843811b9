import { type ReactElement, useMemo } from 'react';
import { StyleSheet, View } from 'react-native';
import { compare } from '#/data/core';
import type { PeriodBadges, UserReward } from '#/data/records';
import { Grid, Skeleton, Text } from '#/ui-kit/base';
import { connectSlice } from '#/ui-kit/connectSlice';
import { EmptyPicture } from '#/ui-kit/pictures';
import { tenantTime } from '#/ui-kit/texts/dateText';
import { useTheme } from '#/ui-kit/theme';
import { EmptyState } from '#/ui-kit/widgets/EmptyState';
import { Reward } from '../Reward';

export interface PeriodRewardListProps {
  periods?: readonly PeriodBadges[] | null;
  isLoading?: boolean;
  /** Scrolls with the badges. Memoize this element and `stickyHeader`: a new one rebuilds the list. */
  header?: ReactElement;
  /** Sticks to the top until the first period replaces it. */
  stickyHeader: ReactElement;
  emptyText: string;
}

const keyOf = ({ UserRewardId, RewardUId }: UserReward) => `${UserRewardId}_${RewardUId}`;

// Months are Turkish in both languages.
const dayOf = (time: string | undefined) => tenantTime(time)?.locale('tr').format('DD MMM YYYY') ?? '';

/** Badges grouped by the period in which they were won, the newest first. */
export function PeriodRewardList({ periods, isLoading, header, stickyHeader, emptyText }: PeriodRewardListProps) {
  const groups = useMemo(() => {
    const filled = (periods ?? []).filter(({ PartyRewards }) => PartyRewards?.length);
    return [
      ...(header
        ? [{ key: 'top', heading: <View style={styles.top}>{header}</View>, scrollsAway: true, items: [] }]
        : []),
      { key: 'menus', heading: stickyHeader, items: [] },
      ...filled
        .sort((a, b) => compare(b.BeginTime, a.BeginTime))
        .map((period) => ({
          key: period.BeginTime ?? '',
          heading: <PeriodHeading period={period} />,
          items: period.PartyRewards ?? [],
        })),
    ];
  }, [periods, header, stickyHeader]);
  const isEmpty = !groups.some(({ items }) => items.length);
  return (
    <Grid
      groups={groups}
      columnCount={3}
      keyExtractor={keyOf}
      renderItem={({ item: badge }) => <Reward reward={badge} showDetail />}
      footer={
        !isEmpty ? null : isLoading ? (
          <LoadingBadges />
        ) : (
          <EmptyState svg={<EmptyPicture name="medal" />} title={null} description={emptyText} />
        )
      }
      contentStyle={styles.content}
    />
  );
}

function PeriodHeading({ period: { BeginTime, EndTime } }: { period: PeriodBadges }) {
  const { Colors } = useTheme();
  return (
    <View style={[styles.heading, { backgroundColor: Colors.DefaultPageBackground }]}>
      <Text weight="600">{`${dayOf(BeginTime)} - ${dayOf(EndTime)}`}</Text>
    </View>
  );
}

function LoadingBadges() {
  return (
    <View style={styles.loading}>
      {[0, 1, 2].map((place) => (
        <Skeleton key={place} width={70} height={70} radius={35} />
      ))}
    </View>
  );
}

export const createPeriodRewardList = connectSlice(PeriodRewardList, { periods: 'userBadges' });

const styles = StyleSheet.create({
  content: { paddingHorizontal: 8, paddingBottom: 100 },
  // Undoes the list's padding.
  top: { marginHorizontal: -8 },
  heading: { paddingHorizontal: 8, paddingVertical: 10 },
  loading: { flexDirection: 'row', justifyContent: 'space-around', paddingVertical: 24 },
});
