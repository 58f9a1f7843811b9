/*
 * Loads the sheet's data as a chain of actions. Choosing a mission clears the task and requests
 * the mission; when it arrives, a level and a task are picked if none are chosen yet. Setting the
 * level then loads its ranking and partition, and setting the task loads its form and the form's
 * ranking. Requests for a form carry the task's id as `for`, which tells a late response for
 * another task from a current one.
 */
import { type ActionMeta, type ActionRecord, isSameId, onSet, onSuccess, type ScreenEpic } from '#/data/core';
import { myMechanicAction as a } from '#/data/mechanic';
import type { Id, Mission, MissionTask } from '#/data/records';
import { findLevel, hasOwnPrizes } from '#/features/missions/levels/missionLevels';
import { currentTask, findTask, formOf, showsLevels } from './journeyRules';
import { type JourneyInfo, type JourneyRun, shownMission } from './journeySlices';

/**
 * Only the name is taken over from the meta, so a task's `for` doesn't end up on a request for a
 * mission.
 */
export const missionRequest = (id: Id, { name }: ActionMeta) =>
  a.loadCurrentUserMissionDetail.trigger({ id, Expand: 'Nodes,Behaviours' }, { name });

/**
 * Both requests get the same meta, so the form and its ranking are tied to the same task.
 */
const formRequests = (FormId: Id, meta: ActionMeta) => [
  a.loadCurrentUserFormDetail.trigger({ FormId }, meta),
  a.formLeaderboard.trigger({ FormId, CalcType: 'CNT' }, meta),
];

/** Returns the requests for the form of a task. In a series, the latest form has to be found first. */
function taskRequests(task: MissionTask | undefined, { name }: ActionMeta): ActionRecord[] {
  // Without a task or a form both ids are undefined, and the result is an empty list.
  const { FormId, FormDefinitionId } = formOf(task) ?? {};
  const meta = { name, for: task?.MissionTaskId };
  if (FormId) return formRequests(FormId, meta);
  return FormDefinitionId ? [a.loadLastForm.trigger(FormDefinitionId, meta)] : [];
}

const activeTask = ({ missionDetail, activeMissionTaskId }: JourneyInfo) =>
  findTask(missionDetail, activeMissionTaskId);

/** Reloads the form in the sheet, which the user may have joined or played. */
export const formReloadRequests = (info: JourneyInfo, meta: ActionMeta) => taskRequests(activeTask(info), meta);

/** A chosen mission opens at its current task. */
const openMission = onSet(a.setActiveMissionId, (id, { meta }) =>
  id ? [a.setActiveMissionTaskId.trigger(null), missionRequest(id, meta)] : null,
);

/**
 * Runs on the first load and on each reload. The first time it sets the level and the task, and
 * showLevel and showTask load their data. On a reload both are already set, so it sends those
 * requests itself.
 */
const showMission = onSuccess(a.loadCurrentUserMissionDetail, (mission, { state, meta: { name } }: JourneyRun) => {
  const [first] = mission?.Nodes ?? [];
  if (!mission || !first) return null;
  const { activeMissionNodeId, activeMissionTaskId } = state.currentInfo;
  const chosen = findLevel(mission.Nodes, activeMissionNodeId);
  // The user's choice wins as long as the mission still contains that task.
  const task = findTask(mission, activeMissionTaskId) ?? currentTask(mission);
  const isShown = isSameId(task?.MissionTaskId, activeMissionTaskId);
  // Each part either sets an id or loads its data, not both, or the same data would be requested
  // twice.
  return [
    !chosen && a.setActiveMissionNodeId.trigger(first.MissionNodeId),
    !!chosen && levelRanking(mission, chosen.MissionNodeId, { name }),
    ...(isShown ? taskRequests(task, { name }) : [!!task && a.setActiveMissionTaskId.trigger(task.MissionTaskId)]),
  ];
});

/**
 * Gives false, and so no request, for a mission that doesn't show levels.
 */
const levelRanking = (mission: Mission, nodeId: Id, meta: ActionMeta) =>
  showsLevels(mission) &&
  a.loadCurrentUserMissionNodeLeaderboard.trigger({ missionId: mission.MissionId, nodeId }, meta);

const showLevel = onSet(a.setActiveMissionNodeId, (nodeId, { state, meta }: JourneyRun) => {
  // Null until the chosen mission has arrived. A level set before that loads nothing here;
  // showMission makes up for it.
  const mission = shownMission(state.currentInfo);
  if (!mission || !nodeId) return null;
  const level = findLevel(mission.Nodes, nodeId);
  // A level with its own prizes needs no partition; otherwise the first one is preselected. The
  // empty id below clears the partition of the previous level.
  const partition = hasOwnPrizes(level) ? undefined : level?.Partitions?.[0];
  return [
    a.setActiveMissionPartitionId.trigger(partition?.MissionNodeId ?? '', meta),
    levelRanking(mission, nodeId, meta),
  ];
});

/**
 * The state already holds the new task here, so the id passed in is not needed.
 */
const showTask = onSet(a.setActiveMissionTaskId, (_taskId, { state, meta }: JourneyRun) =>
  formReloadRequests(state.currentInfo, meta),
);

/** A series may not have a form yet. */
const showLastForm = onSuccess(a.loadLastForm, (form, { state, meta }: JourneyRun) =>
  form?.FormId && isSameId(meta.for, state.currentInfo.activeMissionTaskId) ? formRequests(form.FormId, meta) : null,
);

/** Loads what the sheet shows after the user has chosen a mission. */
export const sheetEpics: ScreenEpic[] = [openMission, showMission, showLevel, showTask, showLastForm];
