import { type ActionMeta, type ActionRecord, isSameId, onSet, onSuccess, type Step } from '#/data/core';
import { myMechanicAction as a } from '#/data/mechanic';
import type { Id, Mission } from '#/data/records';
import { findLevel, hasOwnPrizes } from '#/features/missions/levels/missionLevels';
import { currentTask, findTask, formOf, showsLevels } from './journeyRules';
import { type JourneyInfo, type JourneyRun, shownForm, shownMission } from './journeySlices';

export const missionRequest = (id: Id, { name }: ActionMeta) =>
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

/** Whoever chooses a mission begins at the task in hand. */
const openMission = onSet(a.setActiveMissionId, (id, { meta }) =>
  id ? [a.setActiveMissionTaskId.trigger(null), missionRequest(id, meta)] : null,
);

const showMission = onSuccess(a.loadCurrentUserMissionDetail, (mission, { state, meta: { name } }: JourneyRun) => {
  const [first] = mission?.Nodes ?? [];
  if (!mission || !first) return null;
  const { activeMissionNodeId, activeMissionTaskId } = state.currentInfo;
  const chosen = findLevel(mission.Nodes, activeMissionNodeId);
  const task = findTask(mission, activeMissionTaskId) ?? currentTask(mission);
  return [
    !chosen && a.setActiveMissionNodeId.trigger(first.MissionNodeId),
    !!chosen && levelRanking(mission, chosen.MissionNodeId, { name }),
    !!task && a.setActiveMissionTaskId.trigger(task.MissionTaskId),
  ];
});

const levelRanking = (mission: Mission, nodeId: Id, meta: ActionMeta) =>
  showsLevels(mission) &&
  a.loadCurrentUserMissionNodeLeaderboard.trigger({ missionId: mission.MissionId, nodeId }, meta);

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

/** From the mission that somebody has chosen to what the sheet shows of it. */
export const sheetSteps: Step[] = [openMission, showMission, showLevel, showTask, showLastForm];
