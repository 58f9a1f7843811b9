import { map } from 'rxjs';
import { myCommunicationApi } from '#/data/communication';
import { createComplexAction, registerRequest, resultWith, withDuplicateCheck, withRestartWarning } from '#/data/core';
import type { Post, PostMedia, Result } from '#/data/records';

const { getCurrentUserPosts, getPostsByTopic, savePost } = myCommunicationApi;

/** Some servers don't return a picture's `ShortId`, but use it in the address. */
const showsPicture = (sent: PostMedia | undefined, shortId = ''): boolean =>
  !!shortId && (sent?.ShortId === shortId || !!sent?.MediaUrl?.includes(shortId));

/** After a lost response, a new outfit is found by its picture, which no other outfit has. */
const findNew = ({ TopicId = '', PostMedias }: Partial<Post>) =>
  getPostsByTopic({ TopicId, OrderBy: 'CreateTimeUtc desc', Expand: 'PostMedias' }).pipe(
    map(({ Data }) => Data.find((post) => showsPicture(post.PostMedias?.[0], PostMedias?.[0]?.ShortId))),
  );

/** An edited outfit is found among the user's own, if it has the new description and picture. */
const findChanged = ({ PostUId, Description, PostMedias }: Partial<Post>) =>
  getCurrentUserPosts({ Expand: 'PostMedias', TopicUType: 'CHL' }).pipe(
    map(({ Data }) => {
      const found = Data.find((post) => post.PostUId === PostUId && post.Description === Description);
      const [sent] = PostMedias ?? [];
      const isSame = !sent?.ShortId || showsPicture(found?.PostMedias?.[0], sent.ShortId);
      return isSame ? found : undefined;
    }),
  );

export const saveOutfit = createComplexAction<Post, Result<Post>>('CONTEST/SAVEOUTFIT');
registerRequest(
  saveOutfit,
  withRestartWarning(
    withDuplicateCheck(savePost, (outfit) =>
      (outfit.PostUId ? findChanged(outfit) : findNew(outfit)).pipe(map(resultWith)),
    ),
    ({ PostUId }) => !PostUId,
  ),
);
