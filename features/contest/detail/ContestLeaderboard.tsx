import { useCallback, useMemo, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import type { LeaderboardEntry, User } from '#/data/records';
import { MyMissionLeaderboard } from '#/features/missions/ranking/MyMissionLeaderboard';
import { RankingRow } from '#/features/missions/ranking/RankingRow';
import { Leaderboard, type LeaderboardHandle } from '#/features/rankings/Leaderboard';
import { connectSlice } from '#/ui-kit/connectSlice';
import { EmptyPicture } from '#/ui-kit/pictures';
import { t, useLanguage } from '#/ui-kit/texts';
import { AreaLoader } from '#/ui-kit/widgets/AreaLoader';
import { EmptyState } from '#/ui-kit/widgets/EmptyState';
import { useAuthorPopup } from '../useAuthorPopup';
import { ContestPodium } from './ContestPodium';

interface Props {
  leaderboard: LeaderboardEntry[] | null;
  user: User | null;
  isLoading?: boolean;
}

const units: Record<string, string> = { FAV: 'OY', LIK: 'BEĞENİ' };

/** Replaces the server's unit codes by words. */
const withUnits = (row: LeaderboardEntry): LeaderboardEntry => ({
  ...row,
  ValueInfos: row.ValueInfos?.map((info) => ({
    ...info,
    Abbreviation: units[info.Abbreviation ?? ''] ?? info.Abbreviation,
  })),
});

const smallestForOwnRow = 5;

function Ranking({ leaderboard, user, isLoading }: Props) {
  useLanguage();
  const list = useRef<LeaderboardHandle>(null);
  const popup = useAuthorPopup(user);
  const rows = useMemo(() => leaderboard?.map(withUnits), [leaderboard]);
  const renderRow = useCallback(
    (row: LeaderboardEntry, index: number) => <RankingRow row={row} isFirst={index === 0} onPress={popup.open} />,
    [popup.open],
  );
  return (
    <View style={styles.ranking}>
      <Leaderboard
        ref={list}
        leaderboard={rows}
        isLoading={isLoading}
        renderLeaderboardItem={renderRow}
        renderTopLeaderboard={(top) => <ContestPodium rows={top} onPress={popup.open} />}
        listProps={{ empty: <EmptyState svg={<EmptyPicture name="ranking" />} description={t('performance_empty')} /> }}
      />
      {!isLoading && rows && rows.length >= smallestForOwnRow && (
        <MyMissionLeaderboard
          leaderboard={rows}
          user={user}
          referencePartyUId={user?.PartyUId}
          onPress={() => list.current?.scrollToParty(user?.PartyUId)}
          style={styles.own}
        />
      )}
      <AreaLoader isLoading={popup.isLoading} />
    </View>
  );
}

export const createContestLeaderboard = connectSlice(Ranking, ['leaderboard', 'user']);

const styles = StyleSheet.create({
  ranking: { flex: 1, minHeight: 0, paddingHorizontal: 8 },
  own: { marginBottom: 12, borderTopWidth: 1, borderRadius: 12 },
});
