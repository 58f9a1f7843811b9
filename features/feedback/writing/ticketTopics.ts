import { byOrdinal, isSameId } from '#/data/core';
import type { Category, Id } from '#/data/records';

/** The two menus of a new ticket, and what is chosen in them: at first the first topic. */
export function ticketTopics(categories: readonly Category[] | null, chosenId: Id | undefined) {
  const all = [...(categories ?? [])].sort(byOrdinal);
  const topics = all.filter(({ ParentCategoryId }) => ParentCategoryId == null);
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
