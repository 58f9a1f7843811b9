import { firstValueFrom } from 'rxjs';
import { isSameId } from '#/data/core';
import { myMechanicApi } from '#/data/mechanic';
import type { Id, MissionNode, MissionTask } from '#/data/records';

/** The place in a mission that the form of a start page belongs to. */
export interface JourneyPlace {
  missionNodes?: readonly MissionNode[] | null;
  activeMissionDefinitionId?: Id;
  activeMissionNodeId?: Id;
  activeMissionTaskId?: Id;
}

/** The task after the one whose form is shown; undefined where none is left, or where there is no mission. */
export function nextTask({
  missionNodes,
  activeMissionNodeId,
  activeMissionTaskId,
}: JourneyPlace): MissionTask | undefined {
  return missionNodes
    ?.filter(({ MissionNodeId }) => isSameId(MissionNodeId, activeMissionNodeId))
    .flatMap(({ Tasks }) => Tasks ?? [])
    .find(({ MissionTaskId, Stat }) => Stat?.Status === 'CON' && !isSameId(MissionTaskId, activeMissionTaskId));
}

interface FoundForm {
  FormId: Id;
  FormDefinitionId?: Id | null;
}

/** The form behind a task. Null where the server knows none, "lost" where the task leads nowhere. */
export async function findFormOf(taskId: Id, definitionId: Id): Promise<FoundForm | 'lost' | null> {
  const behaviours = await firstValueFrom(myMechanicApi.getMissionBehaviours(definitionId));
  const behaviour = behaviours?.find(({ ReferenceKey }) => isSameId(ReferenceKey, taskId));
  if (!behaviour) return null;
  const { FormId, FormDefinitionId } = behaviour;
  if (FormId) return { FormId, FormDefinitionId };
  if (!FormDefinitionId) return 'lost';
  const form = await firstValueFrom(myMechanicApi.getLastForm(FormDefinitionId));
  return form?.FormId ? { FormId: form.FormId, FormDefinitionId } : null;
}
