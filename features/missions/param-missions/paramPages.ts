/*
 * Turns missions and evaluations into one flat list of pages, with level pages first and
 * evaluation pages after them. It works on copies when it sorts, so the input stays as it was, and
 * with nothing to show the list is empty.
 */
import { byOrdinal } from '#/data/core';
import { MissionStatus } from '#/data/mechanic';
import type { Evaluation, Mission, MissionNode } from '#/data/records';

export type ParamPage =
  | { kind: 'level'; key: string; level: MissionNode; mission: Mission }
  | { kind: 'evaluations'; key: string; evaluations: Evaluation[] }
  | { kind: 'empty'; key: string };

export interface ParamPagesInput {
  paramMission?: Mission | null;
  paramMissions?: readonly Mission[] | null;
  evaluations?: readonly Evaluation[] | null;
  showEvaluations?: boolean;
  showActiveMissionNode?: boolean;
}

/** Returns the running level. If there is none, the last one, or the first if none has been started. */
function activeLevelOf(levels: readonly MissionNode[]): MissionNode | undefined {
  const running = levels.find((level) => level.Stat?.Status === MissionStatus.Continue);
  // A `Stat` on any level counts as started, so with levels [ended, untouched, untouched] the
  // third one is returned.
  return running ?? (levels.some((level) => level.Stat) ? levels.at(-1) : levels[0]);
}

/**
 * The key joins both ids, so equal level ids in two missions don't clash.
 */
function levelPages(mission: Mission, levels = mission.Nodes ?? []): ParamPage[] {
  return levels.map((level) => ({ kind: 'level', key: `${mission.MissionId}_${level.MissionNodeId}`, level, mission }));
}

export function paramPages(input: ParamPagesInput): ParamPage[] {
  const { paramMission, evaluations, showEvaluations, showActiveMissionNode } = input;
  const listed = input.paramMissions ?? [];
  const levels = paramMission?.Nodes ?? [];
  const pages: ParamPage[] = [];
  // A `paramMission` without levels counts as none, and the listed missions are then sorted by
  // ordinal.
  if (paramMission && levels.length > 0) {
    const active = showActiveMissionNode ? activeLevelOf(levels) : undefined;
    // `flatMap` gets an arrow function because it also passes an index, which `levelPages` would
    // take as its `levels`.
    pages.push(
      ...levelPages(paramMission, active ? [active] : levels),
      ...listed.flatMap((mission) => levelPages(mission)),
    );
  } else pages.push(...[...listed].sort(byOrdinal).flatMap((mission) => levelPages(mission)));

  const sorted = showEvaluations ? [...(evaluations ?? [])].sort(byOrdinal) : [];
  // Five evaluations give pages of 2, 2 and 1, as `slice` stops at the end of the array.
  for (let start = 0; start < sorted.length; start += 2) {
    const pair = sorted.slice(start, start + 2);
    pages.push({ kind: 'evaluations', key: pair.map((one) => one.EvaluationUId).join('_'), evaluations: pair });
  }
  return pages;
}
