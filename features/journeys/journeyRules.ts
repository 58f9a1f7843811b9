import { byOrdinal, isSameId } from '#/data/core';
import type { Chapter, Id, Mission, MissionBehaviour, MissionTask } from '#/data/records';

const isRunning = ({ Stat }: { Stat?: { Status?: string } | null }) => Stat?.Status === 'CON';

const inOrder = (missions: readonly Mission[] | null | undefined) => [...(missions ?? [])].sort(byOrdinal);

/** Where somebody stands in a chapter: the first mission that has something running, else the very first. */
export function currentMission(chapter: Chapter | null): Mission | undefined {
  const missions = inOrder(chapter?.PartyMissions);
  return missions.find(({ Nodes }) => Nodes?.some(isRunning)) ?? missions[0];
}

/** What comes next; undefined at the end of the chapter. */
export function nextMission(chapter: Chapter | null): Mission | undefined {
  return inOrder(chapter?.PartyMissions).find(({ Nodes }) => Nodes?.[0] && isRunning(Nodes[0]));
}

/** By the names that the server gives to the pictures of a mission. */
export type MissionState = 'CON' | 'WTG' | 'FIN';

export function missionState(mission: Mission, current: Mission | undefined): MissionState {
  if (isSameId(mission.MissionId, current?.MissionId)) return 'CON';
  return !mission.Stat || mission.Nodes?.some(isRunning) ? 'WTG' : 'FIN';
}

/** The task that a mission opens at: the one in hand, else the first. */
export function currentTask(mission: Mission | null | undefined): MissionTask | undefined {
  const tasks = mission?.Nodes?.findLast(({ Tasks }) => Tasks?.length)?.Tasks;
  return tasks?.find(isRunning) ?? tasks?.[0];
}

export function findTask(mission: Mission | null, id: Id | null): MissionTask | undefined {
  return mission?.Nodes?.flatMap(({ Tasks }) => Tasks ?? []).find(({ MissionTaskId }) => isSameId(MissionTaskId, id));
}

const isForm = ({ ItemType, FormId }: MissionBehaviour) => (ItemType ? /FRQ|FRM/.test(ItemType) : !!FormId);

/** The form that a task is done with, if it is one. */
export const formOf = (task: MissionTask | undefined): MissionBehaviour | undefined =>
  task?.MissionBehaviours?.find(isForm);

/** Whether a mission is told by its levels, their ranking and prizes. All others are told by the form of a task. */
export const showsLevels = (mission: Mission | null | undefined): boolean =>
  !!mission?.Nodes?.length && !formOf(currentTask(mission));
