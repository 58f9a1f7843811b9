import { byOrdinal, isSameId } from '#/data/core';
import type { Chapter, Id, Mission, MissionBehaviour, MissionTask } from '#/data/records';

const isRunning = ({ Stat }: { Stat?: { Status?: string } | null }) => Stat?.Status === 'CON';

const inOrder = (missions: readonly Mission[] | null | undefined) => [...(missions ?? [])].sort(byOrdinal);

/** Returns the first mission that has something in progress, or else the very first. */
export function currentMission(chapter: Chapter | null): Mission | undefined {
  const missions = inOrder(chapter?.PartyMissions);
  return missions.find(({ Nodes }) => Nodes?.some(isRunning)) ?? missions[0];
}

/** Returns the next mission, or undefined at the end of the chapter. */
export function nextMission(chapter: Chapter | null): Mission | undefined {
  return inOrder(chapter?.PartyMissions).find(({ Nodes }) => Nodes?.[0] && isRunning(Nodes[0]));
}

/** Also the names of a mission's pictures on the server. */
export type MissionState = 'CON' | 'WTG' | 'FIN';

export function missionState(mission: Mission, current: Mission | undefined): MissionState {
  if (isSameId(mission.MissionId, current?.MissionId)) return 'CON';
  return !mission.Stat || mission.Nodes?.some(isRunning) ? 'WTG' : 'FIN';
}

/** Returns the task in progress, or else the first one. */
export function currentTask(mission: Mission | null | undefined): MissionTask | undefined {
  const tasks = mission?.Nodes?.findLast(({ Tasks }) => Tasks?.length)?.Tasks;
  return tasks?.find(isRunning) ?? tasks?.[0];
}

export function findTask(mission: Mission | null, id: Id | null): MissionTask | undefined {
  return mission?.Nodes?.flatMap(({ Tasks }) => Tasks ?? []).find(({ MissionTaskId }) => isSameId(MissionTaskId, id));
}

const isForm = ({ ItemType, FormId }: MissionBehaviour) => (ItemType ? /FRQ|FRM/.test(ItemType) : !!FormId);

/** Returns the form that completes a task, if there is one. */
export const formOf = (task: MissionTask | undefined): MissionBehaviour | undefined =>
  task?.MissionBehaviours?.find(isForm);

/** True if the sheet shows a mission's levels, ranking and prizes. Otherwise, it shows the form of a task. */
export const showsLevels = (mission: Mission | null | undefined): boolean =>
  !!mission?.Nodes?.length && !formOf(currentTask(mission));
