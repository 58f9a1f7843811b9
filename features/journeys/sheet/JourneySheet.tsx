import { useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { myMechanicAction } from '#/data/mechanic';
import { createMissionButtons, missionTabs } from '#/features/missions/detail/MissionButtons';
import { createMissionDetail } from '#/features/missions/detail/MissionHeader';
import { createMissionFormDetailHeader } from '#/features/missions/detail/MissionFormDetailHeader';
import { createMissionLeaderboard } from '#/features/missions/ranking/MissionLeaderboard';
import { createMissionNodes } from '#/features/missions/levels/UserMissionNodes';
import { createMissionNodeSelectList } from '#/features/missions/detail/MissionNodeList';
import { createMissionPartitions } from '#/features/missions/levels/UserMissionPartitions';
import { createMissionPrizes } from '#/features/missions/prizes/UserMissionPrizes';
import { createMyMissionLeaderboardItem } from '#/features/missions/ranking/MyMissionLeaderboard';
import type { LeaderboardHandle } from '#/features/rankings/Leaderboard';
import { useIsShortScreen } from '#/ui-kit/useIsShortScreen';
import { systemAction } from '#/shell/systemActions';
import { Skeleton } from '#/ui-kit/base';
import { useRetry } from '#/ui-kit/loadStatus';
import { EmptyPicture } from '#/ui-kit/pictures';
import { t } from '#/ui-kit/texts';
import { useTheme } from '#/ui-kit/theme';
import { DismissibleSheet } from '#/ui-kit/widgets/DismissibleSheet';
import { EmptyState } from '#/ui-kit/widgets/EmptyState';
import { LoadFailure } from '#/ui-kit/widgets/LoadFailure';
import { goToNextMission, showSheet } from '../journeyActions';
import { showsLevels } from '../journeyRules';
import { isFilling, type JourneyState, sheetRequests, shownForm, shownMission, shownRanking } from '../journeySlices';
import { join } from '../journeyStore';
import { useJourney } from '../useJourney';
import { QuizStartInfo } from './QuizStartInfo';

const slice = 'currentInfo';

const Tasks = createMissionFormDetailHeader<JourneyState>(slice);
const Header = createMissionDetail<JourneyState>(slice);
const Tabs = createMissionButtons<JourneyState>(slice);
const LevelPicker = createMissionNodeSelectList<JourneyState>(slice);
const Levels = createMissionNodes<JourneyState>(slice);
const Ranking = createMissionLeaderboard<JourneyState>(slice);
const OwnRank = createMyMissionLeaderboardItem<JourneyState>(slice);
const Partitions = createMissionPartitions<JourneyState>(slice);
const Prizes = createMissionPrizes<JourneyState>(slice);

// This much of the map stays visible. On short screens, it is only the part that the header covers.
const gap = 130;
const smallGap = 64;

/** Shows the mission that the user has chosen on the map: its form, or its levels. */
export function JourneySheet() {
  const { set } = useJourney();
  const isOpen = useSelector(({ currentInfo }: JourneyState) => currentInfo.isSheetOpen);
  const isOfLevels = useSelector(({ currentInfo }: JourneyState) => showsLevels(shownMission(currentInfo)));
  const mission = useSelector(({ currentInfo }: JourneyState) => shownMission(currentInfo));
  const isLoading = useSelector(({ currentInfo }: JourneyState) => isFilling(currentInfo));
  const retry = useRetry<JourneyState>(slice, sheetRequests);
  const isShortScreen = useIsShortScreen();

  const hasForm = useSelector(({ currentInfo }: JourneyState) => !!shownForm(currentInfo));
  const isComplete = useSelector(({ currentInfo }: JourneyState) => hasForm && !!shownRanking(currentInfo));

  const renderContent = () => {
    if (isOfLevels) return <LevelTabs />;
    if (!isComplete && retry) return <LoadFailure onRetry={retry} />;
    if (!isComplete && isLoading) return <FormPlaceholder />;
    if (!mission) return <EmptyState svg={<EmptyPicture name="missions" />} description={null} />;
    // A series may not have a form yet.
    return hasForm ? (
      <StationForm />
    ) : (
      <EmptyState
        svg={<EmptyPicture name="quiz" />}
        title={null}
        description={t('empty_state_quiz_default_description')}
      />
    );
  };
  return (
    <DismissibleSheet
      isOpen={isOpen}
      title={mission?.Name}
      onClose={() => set(showSheet, false)}
      gap={isShortScreen ? smallGap : gap}
      header={
        <View style={styles.header}>
          {!!mission && !isOfLevels ? (
            <Tasks onItemSelected={(id) => set(myMechanicAction.setActiveMissionTaskId, id)} />
          ) : (
            <>
              <Handle />
              {isLoading && <Skeleton height={34} radius={17} />}
            </>
          )}
          {isOfLevels && <LevelHeader />}
        </View>
      }
    >
      {renderContent()}
    </DismissibleSheet>
  );
}

function Handle() {
  const { Colors } = useTheme();
  return <View style={[styles.handle, { backgroundColor: Colors.PrimaryColor }]} />;
}

function StationForm() {
  const store = useJourney();
  const info = useSelector(({ currentInfo }: JourneyState) => currentInfo);
  return (
    <QuizStartInfo
      formDetail={shownForm(info)}
      leaderboard={shownRanking(info)}
      isBusy={info.isOpeningNextMission}
      isInSight={info.isSheetOpen}
      onJoinForm={(form) => join(store.in(slice), form)}
      onContinue={() => store.set(goToNextMission, true)}
    />
  );
}

function FormPlaceholder() {
  return (
    <View style={styles.coming}>
      <View style={styles.comingFirst}>
        {[64, 88, 64].map((size, index) => (
          <Skeleton key={index} width={size} height={size} radius={size} />
        ))}
      </View>
      <Skeleton width="80%" height={32} style={styles.middle} />
      <Skeleton height={90} radius={12} />
      <Skeleton height={48} radius={8} style={styles.comingButton} />
    </View>
  );
}

function LevelHeader() {
  const { set } = useJourney();
  const tab = useSelector(({ currentInfo }: JourneyState) => currentInfo.activeSheetButton);
  const isShortScreen = useIsShortScreen();
  return (
    <>
      {(!isShortScreen || tab === missionTabs.tasks) && <Header />}
      <Tabs index={tab} onPressToTab={(index) => set(systemAction.setActiveSheetButton, index)} />
      {tab !== missionTabs.tasks && <LevelPicker />}
    </>
  );
}

function LevelTabs() {
  const tab = useSelector(({ currentInfo }: JourneyState) => currentInfo.activeSheetButton);
  const ranking = useRef<LeaderboardHandle>(null);
  if (tab === missionTabs.tasks) return <Levels />;
  if (tab === missionTabs.prizes) return <Prizes header={<Partitions />} />;
  return (
    <>
      <Ranking ref={ranking} />
      <OwnRank onPress={({ Party }) => ranking.current?.scrollToParty(Party?.PartyUId)} />
    </>
  );
}

const styles = StyleSheet.create({
  header: { paddingHorizontal: 16, paddingBottom: 4 },
  coming: { flex: 1, gap: 24, paddingTop: 48, paddingHorizontal: 16 },
  comingFirst: { flexDirection: 'row', alignItems: 'flex-end', justifyContent: 'center', gap: 24, marginBottom: 64 },
  middle: { alignSelf: 'center' },
  comingButton: { marginTop: 'auto', marginBottom: 12 },
  handle: { alignSelf: 'center', width: 80, height: 3, borderRadius: 2, marginTop: 6, marginBottom: 8 },
});
