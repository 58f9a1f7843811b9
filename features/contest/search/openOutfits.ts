import { myCommunicationAction } from '#/data/communication';
import type { ScreenStore } from '#/data/core';
import type { Id } from '#/data/records';

export const Expand = 'PostMedias,Party,Favourites';

/** Begins with the first outfits of a contest, and nothing of the one before. */
export function openOutfits(store: ScreenStore, TopicId: Id | undefined): void {
  store.reset();
  if (TopicId) store.dispatch(myCommunicationAction.loadTopicPosts.triggerWithName('currentInfo', { TopicId, Expand }));
}
