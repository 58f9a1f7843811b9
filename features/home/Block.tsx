import type { ComponentType } from 'react';
import { StyleSheet } from 'react-native';
import { myCommonAction } from '#/data/common';
import { createCurrentUserLastBadges } from '#/features/people/strips/LastRewards';
import { createCurrentUserEvaluationDashboard } from '#/features/performance/home/ActivityPerformance';
import { createEvaluationCards } from '#/features/performance/home/EvaluationCards';
import { createMiniCards } from '#/features/performance/home/MiniCards';
import { selfOnly, personOnly, useViewedKind } from '#/shell/manager/viewedPartyFilters';
import { currentRoot } from '#/shell/routes/currentRoot';
import { ErrorBoundary } from '#/ui-kit/ErrorBoundary';
import { navigate } from '#/ui-kit/navigation';
import { useTenant } from '#/ui-kit/theme';
import { BadgesEmpty } from './BadgesEmpty';
import type { BlockName } from './blocks';
import { EvaluationStrip } from './evaluations/EvaluationStrip';
import type { HomeState } from './homeSlices';
import { JourneyCard } from './JourneyCard';
import { CurrentLevel } from './missions/CurrentLevel';
import { HomeMissions } from './missions/HomeMissions';
import { LevelStrip } from './missions/LevelStrip';
import { TargetMissions } from './missions/TargetMissions';
import { SalesTargets } from './sales/SalesTargets';
import { HomeTiles } from './tiles/HomeTiles';

const name = 'currentInfo';
const EvaluationCards = personOnly(createEvaluationCards<HomeState>(name));
const MiniCards = selfOnly(createMiniCards<HomeState>(name));
const Activities = personOnly(
  createCurrentUserEvaluationDashboard<HomeState>(name, [myCommonAction.loadActivityPeriodDefinitions]),
);
const Badges = createCurrentUserLastBadges<HomeState>(name);

const blocks: { readonly [N in BlockName]: ComponentType } = {
  levels: LevelStrip,
  missions: HomeMissions,
  targets: TargetMissions,
  salesTargets: SalesTargets,
  currentLevel: CurrentLevel,
  evaluations: personOnly(EvaluationStrip),
  evaluationCards: EvaluationCards,
  miniCards: DailyFigures,
  activities: Activities,
  activitiesAlone: () => <Activities containerStyle={styles.band} />,
  journeys: JourneyCard,
  badges: LatestBadges,
  tiles: HomeTiles,
};

function DailyFigures() {
  const { homeFigureBackground } = useTenant();
  return <MiniCards containerStyle={[styles.figures, { backgroundColor: homeFigureBackground ?? undefined }]} />;
}

function LatestBadges() {
  const chosen = useViewedKind();
  const isOtherUser = !!chosen;
  return (
    <Badges
      isOtherUser={isOtherUser}
      needsMember={chosen === 'team'}
      containerStyle={styles.badges}
      {...(currentRoot === 'T' && { headerStyle: styles.header, titleStyle: styles.title })}
      onPressAll={() => navigate('Badges')}
      renderEmptyState={currentRoot === 'V' && !isOtherUser ? () => <BadgesEmpty /> : undefined}
    />
  );
}

/** An error in one block doesn't affect the rest of the screen. */
export function Block({ name: wanted }: { name: BlockName }) {
  const Content = blocks[wanted];
  return (
    <ErrorBoundary>
      <Content />
    </ErrorBoundary>
  );
}

const styles = StyleSheet.create({
  figures: { paddingVertical: 8 },
  badges: { minHeight: 190 },
  // Aligned with the cards and headings above it in root T.
  header: { paddingHorizontal: 20 },
  title: { fontWeight: '600' },
  band: { paddingVertical: 12, backgroundColor: '#99928A1D' },
});
