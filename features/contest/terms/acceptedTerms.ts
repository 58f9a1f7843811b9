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

/** Whether somebody on this device has accepted the terms of a contest. */
export const hasAcceptedTerms = ({ TopicId }: Topic): boolean => acceptedIds().some((id) => isSameId(id, TopicId));

export const acceptTerms = ({ TopicId }: Topic): void =>
  syncStore.set(systemConst.specificaions, JSON.stringify([...acceptedIds(), TopicId]));
