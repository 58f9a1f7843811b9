import { firstValueFrom } from 'rxjs';
import { isSameId } from '#/data/core';
import { myMechanicApi } from '#/data/mechanic';
import type { Id, MissionNode, MissionTask } from '#/data/records';

/** The task of a mission to which a form belongs. */
export interface JourneyPlace {
  missionNodes?: readonly MissionNode[] | null;
  activeMissionDefinitionId?: Id;
  activeMissionNodeId?: Id;
  activeMissionTaskId?: Id;
}

/** Returns the next open task of the same level, if there is one. */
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

/** Returns the form of a task: null if the server has none, "lost" if the task doesn't lead to a form. */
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
