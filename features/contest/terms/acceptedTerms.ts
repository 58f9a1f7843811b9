import { isSameId } from '#/data/core';
import type { Id, Topic } from '#/data/records';
import { syncStore } from '#/platform/syncStore';
import { systemConst } from '#/shell/systemConst';

function acceptedIds(): Id[] {
  try {
    const ids = JSON.parse(syncStore.getString(systemConst.specificaions) ?? '[]') as unknown;
    return Array.isArray(ids) ? (ids as Id[]) : [];
  } catch {
    return [];
  }
}

/** True if the terms of the contest have been accepted on this device. */
export const hasAcceptedTerms = ({ TopicId }: Topic): boolean => acceptedIds().some((id) => isSameId(id, TopicId));

export const acceptTerms = ({ TopicId }: Topic): void =>
  syncStore.set(systemConst.specificaions, JSON.stringify([...acceptedIds(), TopicId]));
