import { concat, map, of, timer } from 'rxjs';
import {
  type ActionMeta,
  type ActionRecord,
  createScreenStore,
  hasActionStatuses,
  isSameId,
  on,
  onFailure,
  onSet,
  onStage,
  onSuccess,
  type Run,
  slice,
  type StateOf,
} from '#/data/core';
import { myMechanicAction as a, myMechanicReducer } from '#/data/mechanic';
import { myOrganizationReducer } from '#/data/organization';
import type { Form, Id, LeaderboardEntry, Mission, Result } from '#/data/records';
import { findLevel, hasOwnPrizes } from '#/features/missions/levels/missionLevels';
import { reloadRemainingScore } from '#/shell/drawer/drawerStore';
import { systemReducer } from '#/shell/systemActions';
import { tell } from '#/ui-kit/dialog';
import { activeRouteName, navigate, navigateBack } from '#/ui-kit/navigation';
import { QuizErrorMessage, t } from '#/ui-kit/texts';
import { expectChapter, goOn, showSheet } from './journeyActions';
import { currentTask, findTask, formOf, nextMission, showsLevels } from './journeyRules';

/** What has been loaded for a task, and which task that was: it must not be seen beside another one. */
interface ForTask<A> {
  task: ActionMeta['for'];
  answer: A;
}
const keepForTask = <A>(_held: ForTask<A> | null, { payload, meta }: ActionRecord<A>) =>
  payload ? { task: meta?.for, answer: payload } : null;

const slices = {
  currentInfo: {
    user: myOrganizationReducer.user,
    chapterDetail: myMechanicReducer.chapterDetail,
    isChapterDue: slice(false, expectChapter, onStage('TriggerType', () => false, a.loadChapterDetail)),
    isGoingOn: slice(false, goOn),
    isSheetOpen: slice(false, showSheet),

    activeMissionId: myMechanicReducer.activeMissionId,
    missionDetail: slice<Mission | null>(null, a.loadCurrentUserMissionDetail),
    activeMissionTaskId: myMechanicReducer.activeMissionTaskId,
    taskForm: slice<ForTask<Form> | null>(null, on(keepForTask, a.loadCurrentUserFormDetail)),
    taskRanking: slice<ForTask<LeaderboardEntry[]> | null>(null, on(keepForTask, a.formLeaderboard)),
    joinedFormId: slice<Id | null>(
      null,
      onStage('TriggerType', (_id, { payload }: ActionRecord<{ FormId: Id }>) => payload?.FormId ?? null, a.joinUserForm),
    ),

    activeSheetButton: systemReducer.activeSheetButton,
    activeMissionNodeId: myMechanicReducer.activeMissionNodeId,
    activeMissionPartitionId: myMechanicReducer.activeMissionPartitionId,
    leaderboard: slice<LeaderboardEntry[] | null>(
      null,
      a.loadCurrentUserMissionNodeLeaderboard,
      on<LeaderboardEntry[] | null>(() => null, a.setActiveMissionNodeId),
    ),
  },
};
export type JourneyState = StateOf<typeof slices>;
export type JourneyInfo = JourneyState['currentInfo'];
type JourneyRun = Run<JourneyState>;

/** The mission that was chosen last, once it has come. */
export const shownMission = ({ missionDetail, activeMissionId }: JourneyInfo): Mission | null =>
  isSameId(missionDetail?.MissionId, activeMissionId) ? missionDetail : null;

const ofTask = <A>(info: JourneyInfo, held: ForTask<A> | null): A | null =>
  held && shownMission(info) && isSameId(held.task, info.activeMissionTaskId) ? held.answer : null;

export const shownForm = (info: JourneyInfo): Form | null => ofTask(info, info.taskForm);
export const shownRanking = (info: JourneyInfo): LeaderboardEntry[] | null => ofTask(info, info.taskRanking);

export const sheetRequests = [
  a.loadCurrentUserMissionDetail.rootType,
  a.loadLastForm.rootType,
  a.loadCurrentUserFormDetail.rootType,
  a.formLeaderboard.rootType,
];
export const isFilling = ({ actionStatuses }: JourneyInfo) => hasActionStatuses(actionStatuses, sheetRequests);

const missionRequest = (id: Id, { name }: ActionMeta) =>
  a.loadCurrentUserMissionDetail.trigger({ id, Expand: 'Nodes,Behaviours' }, { name });

const formRequests = (FormId: Id, meta: ActionMeta) => [
  a.loadCurrentUserFormDetail.trigger({ FormId }, meta),
  a.formLeaderboard.trigger({ FormId, CalcType: 'CNT' }, meta),
];

/** The form in the sheet once more, for somebody who may have joined or played it. */
export function formAgain(info: JourneyInfo, { name }: ActionMeta): ActionRecord | null {
  const form = shownForm(info);
  return form && a.loadCurrentUserFormDetail.trigger({ FormId: form.FormId }, { name, for: info.activeMissionTaskId });
}

const openMission = onSet(a.setActiveMissionId, (id, { meta }) => (id ? missionRequest(id, meta) : null));

const showMission = onSuccess(a.loadCurrentUserMissionDetail, (mission, { state, meta: { name } }: JourneyRun) => {
  const [first] = mission?.Nodes ?? [];
  if (!mission || !first) return null;
  const chosen = findLevel(mission.Nodes, state.currentInfo.activeMissionNodeId);
  const task = currentTask(mission);
  return [
    !chosen && a.setActiveMissionNodeId.trigger(first.MissionNodeId, { name }),
    !!chosen && levelRanking(mission, chosen.MissionNodeId, { name }),
    !!task && a.setActiveMissionTaskId.trigger(task.MissionTaskId, { name }),
  ];
});

const levelRanking = (mission: Mission, nodeId: Id, meta: ActionMeta) =>
  showsLevels(mission) && a.loadCurrentUserMissionNodeLeaderboard.trigger({ missionId: mission.MissionId, nodeId }, meta);

const showLevel = onSet(a.setActiveMissionNodeId, (nodeId, { state, meta }: JourneyRun) => {
  const mission = shownMission(state.currentInfo);
  if (!mission || !nodeId) return null;
  const level = findLevel(mission.Nodes, nodeId);
  const partition = hasOwnPrizes(level) ? undefined : level?.Partitions?.[0];
  return [
    a.setActiveMissionPartitionId.trigger(partition?.MissionNodeId ?? '', meta),
    levelRanking(mission, nodeId, meta),
  ];
});

const showTask = onSet(a.setActiveMissionTaskId, (taskId, { state, meta: { name } }: JourneyRun) => {
  const { FormId, FormDefinitionId } = formOf(findTask(state.currentInfo.missionDetail, taskId)) ?? {};
  const meta = { name, for: taskId };
  if (FormId) return formRequests(FormId, meta);
  return FormDefinitionId ? a.loadLastForm.trigger(FormDefinitionId, meta) : null;
});

const showLastForm = onSuccess(a.loadLastForm, (form, { state, meta }: JourneyRun) =>
  form && isSameId(meta.for, state.currentInfo.activeMissionTaskId) ? formRequests(form.FormId, meta) : null,
);

const play = onSuccess(a.joinUserForm, (result, { state, meta }: JourneyRun) => {
  const info = state.currentInfo;
  const form = shownForm(info);
  if (!result) return null;
  if (result.IsError) {
    tell({ text: { own: refusalText(result) } });
    return formAgain(info, meta);
  }
  // Whoever has turned to something else meanwhile is not taken away from it.
  const isWaiting = info.isSheetOpen && activeRouteName() === 'Journey';
  if (form && isWaiting && isSameId(form.FormId, info.joinedFormId)) navigate('Quiz', { formDetail: form });
  return null;
});

const refusalText = ({ ErrorCode, ErrorMessages }: Result) =>
  [t('dialog_error_occurred'), ErrorMessages?.[0], QuizErrorMessage(ErrorCode)].filter(Boolean).join('\n');

/** The server may have counted a join whose answer was lost. */
const checkAfterFailure = onFailure(a.joinUserForm, (_error, { state, meta }: JourneyRun) => {
  tell({ text: 'join_exam_error' });
  return formAgain(state.currentInfo, meta);
});

const askForNext = onSet(goOn, (isWanted, { state, meta }: JourneyRun) => {
  const { chapterDetail: chapter, isChapterDue } = state.currentInfo;
  if (!isWanted || !chapter || isChapterDue) return null;
  const { ChapterId, StoryId = '' } = chapter;
  return a.loadChapterDetail.trigger({ ChapterId, StoryId, Expand: 'Nodes' }, meta);
});

const closingMs = 1000;

const followChapter = onSuccess(a.loadChapterDetail, (chapter, { state, meta: { name } }: JourneyRun) => {
  const { isGoingOn, activeMissionId } = state.currentInfo;
  reloadRemainingScore();
  if (!isGoingOn) {
    const isHere = chapter?.PartyMissions?.some(({ MissionId }) => isSameId(MissionId, activeMissionId));
    return isHere && activeMissionId ? missionRequest(activeMissionId, { name }) : null;
  }
  const next = nextMission(chapter);
  const close = [goOn.trigger(false, { name }), showSheet.trigger(false, { name })];
  if (!next) {
    if (activeRouteName() === 'Journey') navigateBack(1);
    return close;
  }
  const open = timer(closingMs).pipe(map(() => showSheet.trigger(true, { name })));
  return concat(of(...close, a.setActiveMissionId.trigger(next.MissionId, { name })), open);
});

const stayAfterFailure = onFailure(a.loadChapterDetail, (_error, { state, meta: { name } }: JourneyRun) => {
  if (!state.currentInfo.isGoingOn) return null;
  tell({ text: 'dialog_error_occurred_try_again' });
  return goOn.trigger(false, { name });
});

export const journeyStore = createScreenStore(slices, [
  openMission,
  showMission,
  showLevel,
  showTask,
  showLastForm,
  play,
  checkAfterFailure,
  askForNext,
  followChapter,
  stayAfterFailure,
]);
