import {
  type ActionMeta,
  type ActionRecord,
  hasActionStatuses,
  isSameId,
  on,
  onStage,
  type EpicApi,
  reducer,
  type StateOf,
} from '#/data/core';
import { myMechanicAction as a, myMechanicReducer } from '#/data/mechanic';
import { myOrganizationReducer } from '#/data/organization';
import type { Form, LeaderboardEntry, Mission } from '#/data/records';
import { systemReducer } from '#/shell/systemActions';
import { expectChapter, goToNextMission, showSheet } from './journeyActions';

/** A response with the task that it belongs to, so that it never appears beside another one. */
interface ForTask<A> {
  task: ActionMeta['for'];
  data: A;
}
const keepForTask = <A>(_stored: ForTask<A> | null, { payload, meta }: ActionRecord<A>) =>
  payload ? { task: meta?.for, data: payload } : null;

export const journeySlices = {
  currentInfo: {
    user: myOrganizationReducer.user,
    chapterDetail: myMechanicReducer.chapterDetail,
    isChapterDue: reducer<boolean>(
      false,
      on(() => true, expectChapter),
      onStage('TriggerType', () => false, a.loadChapterDetail),
    ),
    // Closing the sheet or choosing another mission cancels this.
    isOpeningNextMission: reducer<boolean>(
      false,
      goToNextMission,
      on((isWanted, { payload: isOpen }: ActionRecord<boolean>) => isWanted && !!isOpen, showSheet),
      on(() => false, a.setActiveMissionId),
    ),
    isSheetOpen: reducer(false, showSheet),

    // Choosing a mission clears the data of the previous one, and with it any failed requests.
    activeMissionId: myMechanicReducer.activeMissionId,
    missionDetail: reducer<Mission | null>(
      null,
      a.loadCurrentUserMissionDetail,
      on<Mission | null>(() => null, a.setActiveMissionId),
    ),
    activeMissionTaskId: myMechanicReducer.activeMissionTaskId,
    /** The latest form, if the task consists of a series of forms. */
    lastForm: reducer<Form | null>(
      null,
      a.loadLastForm,
      on<Form | null>(() => null, a.setActiveMissionTaskId),
    ),
    taskForm: reducer<ForTask<Form> | null>(
      null,
      on(keepForTask, a.loadCurrentUserFormDetail),
      on<ForTask<Form> | null>(() => null, a.setActiveMissionTaskId),
    ),
    taskRanking: reducer<ForTask<LeaderboardEntry[]> | null>(
      null,
      on(keepForTask, a.formLeaderboard),
      on<ForTask<LeaderboardEntry[]> | null>(() => null, a.setActiveMissionTaskId),
    ),

    activeSheetButton: systemReducer.activeSheetButton,
    activeMissionNodeId: myMechanicReducer.activeMissionNodeId,
    activeMissionPartitionId: myMechanicReducer.activeMissionPartitionId,
    leaderboard: reducer<LeaderboardEntry[] | null>(
      null,
      a.loadCurrentUserMissionNodeLeaderboard,
      on<LeaderboardEntry[] | null>(() => null, a.setActiveMissionNodeId),
    ),
  },
};
export type JourneyState = StateOf<typeof journeySlices>;
export type JourneyInfo = JourneyState['currentInfo'];
export type JourneyRun = EpicApi<JourneyState>;

/** Returns the chosen mission once it has loaded. */
export const shownMission = ({ missionDetail, activeMissionId }: JourneyInfo): Mission | null =>
  isSameId(missionDetail?.MissionId, activeMissionId) ? missionDetail : null;

const ofTask = <A>(info: JourneyInfo, stored: ForTask<A> | null): A | null =>
  stored && shownMission(info) && isSameId(stored.task, info.activeMissionTaskId) ? stored.data : null;

export const shownForm = (info: JourneyInfo): Form | null => ofTask(info, info.taskForm);
export const shownRanking = (info: JourneyInfo): LeaderboardEntry[] | null => ofTask(info, info.taskRanking);

export const sheetRequests = [
  a.loadCurrentUserMissionDetail,
  a.loadLastForm,
  a.loadCurrentUserFormDetail,
  a.formLeaderboard,
];
export const isFilling = ({ actionStatuses }: JourneyInfo) => hasActionStatuses(actionStatuses, sheetRequests);
