import { byOrdinal, isSameId } from '#/data/core';
import type { Category, Id } from '#/data/records';

/** Returns the items and the selection of the two topic menus. The first topic is selected by default. */
export function ticketTopics(categories: readonly Category[] | null, chosenId: Id | undefined) {
  const all = [...(categories ?? [])].sort(byOrdinal);
  // Some servers send 0 for a missing parent.
  const topics = all.filter(({ ParentCategoryId }) => isSameId(ParentCategoryId ?? 0, 0));
  const chosen = all.find(({ CategoryId }) => isSameId(CategoryId, chosenId)) ?? topics[0];
  const topic = topics.find(({ CategoryId }) => isSameId(CategoryId, chosen?.ParentCategoryId)) ?? chosen;
  return {
    topics,
    topic,
    subTopics: all.filter(({ ParentCategoryId }) => topic && isSameId(ParentCategoryId, topic.CategoryId)),
    subTopic: chosen === topic ? undefined : chosen,
    chosen,
  };
}
