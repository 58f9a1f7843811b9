import { myCommunicationApi } from '#/data/communication';
import { map } from 'rxjs';
import type { ActionRecord } from '#/data/core';
import {
  createComplexAction,
  createSimpleAction,
  on,
  registerRequest,
  reducer,
  resultWith,
  withDuplicateCheck,
  withRestartWarning,
} from '#/data/core';
import type { Id, Post, PostMedia, Result, Topic } from '#/data/records';

export interface Draft {
  text: string;
  photos: PostMedia[];
  /** The topic of a new ticket. */
  categoryId?: Id;
  /** The new ticket once it has been saved, when only its message is missing. */
  ticket?: Topic;
  /** The user has tried to send the draft. It is kept until the server has confirmed it. */
  isSent?: boolean;
}

/** Drafts by the id of their ticket, or `newTicket`. */
export type Drafts = Readonly<Record<string, Draft>>;
export const newTicket = 'new';

export const blankDraft: Draft = { text: '', photos: [] };
export const draftOf = (drafts: Drafts, key: string): Draft => drafts[key] ?? blankDraft;

export const messageOf = ({ text, photos }: Draft): Post => ({
  Name: '',
  Description: text,
  Status: 'PUB',
  PostMedias: photos,
});

interface Change {
  key: string;
  draft: Draft;
}
export const setDraft = createSimpleAction<Change>('FEEDBACK/SETDRAFT');

export const drafts = reducer<Drafts>(
  {},
  on(
    (all: Drafts, { payload }: ActionRecord<Change>) => (payload ? { ...all, [payload.key]: payload.draft } : all),
    setDraft,
  ),
);

const send = withDuplicateCheck(myCommunicationApi.savePost, ({ TopicId = '', Description, PostMedias = [] }, sentAt) =>
  myCommunicationApi.getPostsByTopic({ TopicId, OrderBy: 'CreateTimeUtc desc', Expand: 'PostMedias' }).pipe(
    map(({ Data }) =>
      // Only the latest: once support has answered, the same words are a new reply.
      Data.slice(0, 1).find(
        (post) =>
          post.ReporterType === 'USR' &&
          post.Description === Description &&
          // Some servers don't say which pictures they are, so only compare the number.
          (post.PostMedias ?? []).length === PostMedias.length &&
          // The server rounds times to seconds.
          Date.parse(post.BeginTime ?? '') > sentAt - 2000,
      ),
    ),
    map(resultWith),
  ),
);

export const sendMessage = createComplexAction<Partial<Post>, Result<Post>>('FEEDBACK/SENDMESSAGE');
registerRequest(sendMessage, withRestartWarning(send));
