import { map, of } from 'rxjs';
import { myCommunicationApi, showsPicture } from '#/data/communication';
import { findable } from '#/data/core';
import type { Post } from '#/data/records';

const { getPostsByTopic, savePost } = myCommunicationApi;

/** No two outfits have the same picture, so a new one whose answer was lost is known by it. */
export const saveOutfit = findable(savePost, ({ PostUId, TopicId = '', PostMedias }: Partial<Post>) =>
  PostUId
    ? of(null)
    : getPostsByTopic({ TopicId, OrderBy: 'CreateTimeUtc desc' }).pipe(
        map(({ Data }) => Data.find((post) => showsPicture(post.PostMedias?.[0], PostMedias?.[0]?.ShortId))),
        map((found) => (found ? { Data: found } : null)),
      ),
);
