/*
 * Turns route parameters into a mission request and draws the loaded mission from the store. The
 * class only works out which mission is wanted; its base class sends the request when the screen
 * opens, and the answer arrives in the store's `currentInfo` slice. The connected components below
 * read that slice themselves, so `MissionContent` passes them little more than view state: the
 * chosen tab, the kind of leaderboard and whether the description is unfolded. It also drives the
 * sheet and the leaderboard through refs, because expanding and scrolling are commands and not
 * state.
 */
import { useNavigation } from '@react-navigation/native';
import { useLayoutEffect, useRef, useState } from 'react';
import { useSelector } from 'react-redux';
import { turkishToUpper } from '#/data/core';
import type { Mission } from '#/data/records';
import type { LeaderboardHandle } from '#/features/rankings/Leaderboard';
import { createMissionButtons, missionTabs } from './MissionButtons';
import { createMissionDetail } from './MissionHeader';
import { createMissionImage } from './UserMissionImages';
import { createMissionLeaderboard, createOrganizationLeaderboard } from '../ranking/MissionLeaderboard';
import { createMissionNodes } from '../levels/UserMissionNodes';
import { createMissionNodeSelectList } from './MissionNodeList';
import { createMissionPartitions } from '../levels/UserMissionPartitions';
import { createMissionPrizes } from '../prizes/UserMissionPrizes';
import { createMyMissionLeaderboardItem } from '../ranking/MyMissionLeaderboard';
import { useManagerChoice } from '#/shell/manager/managerChoice';
import { useIsShortScreen } from '#/ui-kit/useIsShortScreen';
import { useRetry } from '#/ui-kit/loadStatus';
import { textLanguage } from '#/ui-kit/texts';
import { useTenant } from '#/ui-kit/theme';
import type { BottomSheetHandle } from '#/ui-kit/widgets/BottomSheet';
import { LoadFailure } from '#/ui-kit/widgets/LoadFailure';
import { detailRequests } from './detailRequests';
import { LastCalculation } from './CalculationDate';
import { missionDetailStore, type MissionDetailState } from './missionDetailStore';
import { MissionScreen, type WantedMission } from './MissionScreen';
import { MissionSheet, useNeedsWholeSheet } from './MissionSheet';
import { RankingKinds } from './RankingKinds';

/**
 * Must stay equal to the name that `MissionScreen` puts into its request and to the key that
 * `useLastCalculation` reads. With another name, the components would watch a slice that this
 * mission is never loaded into.
 */
const slice = 'currentInfo';

/**
 * The connected components are created once, when the module loads. Created during a render, each
 * would be a new component type every time, and React would remount it and lose its state.
 */
const Pictures = createMissionImage<MissionDetailState>(slice);
const Header = createMissionDetail<MissionDetailState>(slice);
const Tabs = createMissionButtons<MissionDetailState>(slice);
const LevelPicker = createMissionNodeSelectList<MissionDetailState>(slice);
const Levels = createMissionNodes<MissionDetailState>(slice);
const Ranking = createMissionLeaderboard<MissionDetailState>(slice);
/**
 * The team leaderboard has its own slice, so it doesn't share an entry with the general one in
 * `currentInfo`.
 */
const TeamRanking = createOrganizationLeaderboard<MissionDetailState>('teammateInfo');
const OwnRank = createMyMissionLeaderboardItem<MissionDetailState>(slice);
const Partitions = createMissionPartitions<MissionDetailState>(slice);
const Prizes = createMissionPrizes<MissionDetailState>(slice);

/** Follows the app's language. `toLocaleUpperCase` would follow the device's. */
const toUpperCase = (name: string) => (textLanguage() === 'tr' ? turkishToUpper(name) : name.toUpperCase());

/** A mission with its tasks, its leaderboard and its prizes. */
export class MissionDetail extends MissionScreen<'MissionDetail'> {
  override readonly store = missionDetailStore;

  protected override wantedMission(): WantedMission | null {
    const { missionInfo, missionid, name } = this.props.route.params ?? {};
    // `missionid` wins over the listed mission's id. `||` also skips an empty or zero id, so such
    // a parameter falls back to `missionInfo`.
    const id = missionid || missionInfo?.MissionId;
    // An id alone isn't enough, as the header needs a title: `missionid` 5 without `name` and
    // `missionInfo` gives null, and `onOpen` then requests nothing. With `name` or a listed
    // mission that has an id, it goes on.
    if (!id || !(missionInfo?.MissionId || name)) return null;
    return { id, title: name ? toUpperCase(name.replace('__', ' ')) : (missionInfo?.Name ?? '') };
  }

  override renderContent() {
    // The key resets the tab when a link opens another mission.
    return <MissionContent key={this.wantedMission()?.id} listedMission={this.props.route.params?.missionInfo} />;
  }
}

/**
 * Holds the view state of one mission. It lives above the tabs, so the kind of leaderboard
 * survives a visit to another tab.
 */
function MissionContent({ listedMission }: { listedMission?: Mission }) {
  const { ranksTeams } = useTenant();
  const { member, team } = useManagerChoice();
  // True while a manager views a member or a team. The tasks and prizes are told, since the
  // progress they show isn't the user's own then.
  const isOthers = !!(member ?? team);
  const [tab, setTab] = useState<number>(missionTabs.tasks);
  const [isTeamShown, setTeamShown] = useState(false);
  const [isFullDescription, setFullDescription] = useState(false);
  const sheet = useRef<BottomSheetHandle>(null);
  const ranking = useRef<LeaderboardHandle>(null);
  const needsWholeSheet = useNeedsWholeSheet();
  useLastCalculation();

  // Opening the leaderboard also expands the sheet if the visible height is below the limit in
  // `useNeedsWholeSheet`: at 700 it expands, at 800 it stays where it is. The other tabs leave the
  // sheet alone.
  const choose = (chosen: number) => {
    setTab(chosen);
    if (chosen === missionTabs.leaderboard && needsWholeSheet) sheet.current?.expand();
  };
  const isRanking = tab === missionTabs.leaderboard;
  // Set only when there is something to retry. `renderTab` checks it first, so the failure
  // replaces the content of whichever tab is open, while the tabs above stay usable.
  const retry = useRetry<MissionDetailState>(slice, detailRequests);

  // Rendered in one of two places: in the sheet's fixed header, or on short screens inside the
  // scrolling content to save height. For the tasks tab it is empty, which is why `Levels` needs
  // no `header`.
  const choices = (
    <>
      {isRanking && ranksTeams && <RankingKinds isTeamShown={isTeamShown} onChange={setTeamShown} />}
      {tab !== missionTabs.tasks && <LevelPicker />}
    </>
  );
  const isShortScreen = useIsShortScreen();
  // False on taller screens, which React renders as nothing.
  const scrolled = isShortScreen && choices;

  const renderTab = () => {
    if (retry) return <LoadFailure onRetry={retry} />;
    if (tab === missionTabs.tasks) return <Levels isOthers={isOthers} />;
    if (tab === missionTabs.prizes) {
      return (
        <Prizes
          isOthers={isOthers}
          header={
            <>
              {scrolled}
              <Partitions />
            </>
          }
        />
      );
    }
    // Only the leaderboard tab gets this far. `isTeamShown` starts as false and only
    // `RankingKinds` changes it, so a tenant without `ranksTeams` stays on the general
    // leaderboard.
    if (isTeamShown) return <TeamRanking header={scrolled} onScrollPosition={() => sheet.current?.expand()} />;
    return (
      <>
        <Ranking ref={ranking} header={scrolled} />
        <OwnRank
          onPress={({ Party }) => {
            // Users on the podium have no row to scroll to.
            if (ranking.current?.scrollToParty(Party?.PartyUId)) sheet.current?.expand();
          }}
        />
      </>
    );
  };

  return (
    <MissionSheet
      ref={sheet}
      isRanking={isRanking}
      onMove={() => setFullDescription(false)}
      pictures={<Pictures />}
      info={
        <Header
          listedMission={listedMission}
          isFullDescription={isFullDescription}
          onFullDescription={() => setFullDescription(!isFullDescription)}
        />
      }
      header={
        <>
          <Tabs index={tab} onPressToTab={choose} />
          {!isShortScreen && choices}
        </>
      }
    >
      {renderTab()}
    </MissionSheet>
  );
}

/** Adds the time of the last calculation to the screen's header. */
function useLastCalculation() {
  const navigation = useNavigation();
  const time = useSelector((state: MissionDetailState) => state.currentInfo.missionDetail?.LastItemTime);
  // A layout effect runs before the screen is painted, so the header doesn't first appear without
  // the time.
  useLayoutEffect(() => {
    if (!time) return;
    navigation.setOptions({ headerRight: () => <LastCalculation key={time} lastTransactionTime={time} /> });
    // Runs before the effect repeats for a new time and on unmounting, so the time of one mission
    // doesn't stay in the header of the next.
    return () => navigation.setOptions({ headerRight: undefined });
  }, [navigation, time]);
}
