/*
 * Renders one page of the mission carousel for a sales target: a staircase of the progress with
 * the shown party, its value and its rank on top, and the prize for it. `SalesLevelPage` finds the
 * party's entry in the leaderboard it is given and decides whether the rank is pending, known or
 * left out. `Prize` reads the store itself and waits until the rank is settled. Levels without a
 * limit show only the hint.
 */
import { MissionNodeUType, MissionStatus } from '#/data/mechanic';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { activePrizes } from '#/features/missions/levels/missionLevels';
import { gaugeProgress, reachedValues, thresholdText } from '#/features/missions/param-missions/gauge';
import { type LevelPageProps, PageCard, shownParty } from '#/features/missions/param-missions';
import { ValueRow } from '#/features/missions/param-missions/ValueRow';
import { useViewedKind } from '#/shell/manager/viewedPartyFilters';
import { Text } from '#/ui-kit/base';
import { wordsFor } from '#/ui-kit/texts';
import { useTenant, useTheme } from '#/ui-kit/theme';
import type { HomeState } from '../homeSlices';
import { salesHint } from './salesHint';
import { Staircase } from './Staircase';

/** Progress toward a sales target as a staircase, with a hint at what more sales would bring. */
export function SalesLevelPage(props: LevelPageProps) {
  const { mission, level, leaderboard, user, params, onPress, showEarned } = props;
  const { isInView, hasRanking, isRankMissing } = props;
  const { Colors } = useTheme();
  const { hasEnglishGauges } = useTenant();
  const chosen = useViewedKind();
  const isTeam = chosen === 'team';
  const partyUId = shownParty(props);
  // Undefined if there is no ranking, no party to show, or no entry for it. The lines below treat
  // these cases differently.
  const entry = hasRanking && partyUId ? leaderboard?.find(({ Party }) => Party?.PartyUId === partyUId) : undefined;
  // A refetch doesn't bring the spinner back for a party already found: its old rank stays until
  // the new one arrives.
  const isRankPending = !hasRanking || (props.isLoading && !entry);
  // The user's record stands in for a missing entry only if it describes the shown party or a team
  // is viewed. Otherwise the name becomes a dash, so that no wrong name appears.
  const party = entry?.Party ?? (isTeam || user?.PartyUId === partyUId ? user : null);
  // A missing or negative rank becomes a dash, while 0 is kept. Rank 3 of the user's own reads `Şu
  // an 3. sıradasın`.
  const rank = entry && (entry.Rank ?? -1) >= 0 ? entry.Rank : '-';
  // A level that is still undefined isn't limitless, so the staircase is drawn for it too, and the
  // helpers have to accept undefined.
  return (
    <PageCard
      eventName="showMission"
      eventParams={{ missionId: mission?.MissionId }}
      onPress={onPress}
      description={salesHint(level, !!chosen) ?? ''}
      params={params}
    >
      {level?.NodeUType !== MissionNodeUType.Limitless && (
        <>
          <Staircase reached={gaugeProgress(level)} target={thresholdText(level, hasEnglishGauges)} />
          <View style={styles.party}>
            <Text size="SmallSize" numberOfLines={1}>
              {party?.DisplayName || party?.Name || '-'}
            </Text>
            <ValueRow values={reachedValues(level)} showEarned={showEarned} isBold />
            {isRankPending ? (
              <ActivityIndicator
                aria-hidden
                animating={isInView}
                size="small"
                color={Colors.ParamProgressEnd ?? Colors.PrimaryColor}
              />
            ) : (
              // A team has no rank in a leaderboard of users.
              (entry || !(isTeam || isRankMissing)) && (
                <Text size="SmallSize">{`Şu an ${rank}. ${chosen ? 'sırada' : 'sıradasın'}`}</Text>
              )
            )}
          </View>
          {!isRankPending && <Prize isOthers={!!chosen} />}
        </>
      )}
    </PageCard>
  );
}

/** The points for the reached partition. They are only earned once the mission has ended. */
function Prize({ isOthers }: { isOthers: boolean }) {
  // Takes the whole slice, because `activePrizes` needs it as its argument. The component
  // therefore renders again on every change of `currentInfo`.
  const slice = useSelector(({ currentInfo }: HomeState) => currentInfo);
  // The last of the active prizes is the one shown. If there are none, `at(-1)` gives undefined
  // and nothing is rendered.
  const prize = activePrizes(slice).at(-1);
  // Only prizes of the type `SCR` have their values shown. Any other type ends in the same empty
  // result as no prize.
  const values = prize?.PrizeType === 'SCR' ? prize.Stat?.ValueInfos : null;
  if (!values?.length) return null;
  const isRunning = slice.missionDetail?.Stat?.Status === MissionStatus.Continue;
  const words = isRunning ? 'transaction_may_earn' : 'transaction_earned';
  return (
    <View style={styles.prize}>
      <Text size="SmallSize" weight="700" text={wordsFor(words, isOthers)} />
      <Text size="SmallSize" weight="700">
        {': '}
      </Text>
      <ValueRow values={values} />
    </View>
  );
}

/**
 * Both blocks are positioned absolutely and so take no room in the layout. The name, value and
 * rank stay within the left half, and the prize is anchored to the right above them.
 */
const styles = StyleSheet.create({
  // Above the lower half of the stairs, where every screen has room for it.
  party: { position: 'absolute', top: 26, left: 12, width: '50%', alignItems: 'flex-start' },
  prize: { position: 'absolute', top: 8, right: 12, flexDirection: 'row', alignItems: 'center' },
});
