import { map, of } from 'rxjs';
import { myCommunicationApi } from '#/data/communication';
import { findable } from '#/data/core';
import type { Post, PostMedia } from '#/data/records';

const { getPostsByTopic, savePost } = myCommunicationApi;

/** Not every server tells the id under which a picture was uploaded, but some have it in the address. */
const showsPicture = (sent: PostMedia | undefined, shortId = ''): boolean =>
  !!shortId && (sent?.ShortId === shortId || !!sent?.MediaUrl?.includes(shortId));

/** No two outfits have the same picture, so a new one whose answer was lost is known by it. */
export const saveOutfit = findable(savePost, ({ PostUId, TopicId = '', PostMedias }: Partial<Post>) =>
  PostUId
    ? of(null)
    : getPostsByTopic({ TopicId, OrderBy: 'CreateTimeUtc desc', Expand: 'PostMedias' }).pipe(
        map(({ Data }) => Data.find((post) => showsPicture(post.PostMedias?.[0], PostMedias?.[0]?.ShortId))),
        map((found) => (found ? { Data: found } : null)),
      ),
);
