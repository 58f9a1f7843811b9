import { myCommunicationApi } from '#/data/communication/api';
import { map } from 'rxjs';
import type { ActionRecord } from '#/data/core';
import { createComplexAction, createSimpleAction, withDuplicateCheck, on, createRequestEpic, slice } from '#/data/core';
import type { Id, Post, PostMedia, Result, Topic } from '#/data/records';

/** A message that somebody is writing. */
export interface Draft {
  text: string;
  photos: PostMedia[];
  /** What a new ticket is about. */
  categoryId?: Id;
  /** That of a new ticket, as soon as it has been saved: only the message is missing then. */
  ticket?: Topic;
  /** Somebody has sent it, and it is kept until it has got through. */
  isSent?: boolean;
}

/** By the id of the ticket; a new one has none yet. */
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

export const drafts = slice<Drafts>(
  {},
  on(
    (all: Drafts, { payload }: ActionRecord<Change>) => (payload ? { ...all, [payload.key]: payload.draft } : all),
    setDraft,
  ),
);

/** A message whose answer was lost is among the latest of its ticket, and says no more than older ones may have said. */
const send = withDuplicateCheck(myCommunicationApi.savePost, ({ TopicId = '', Description, PostMedias = [] }, sentAt) =>
  myCommunicationApi.getPostsByTopic({ TopicId, OrderBy: 'CreateTimeUtc desc', Expand: 'PostMedias' }).pipe(
    map(({ Data }) =>
      Data.find(
        (post) =>
          post.ReporterType === 'USR' &&
          post.Description === Description &&
          // Not every server tells which pictures they are.
          (post.PostMedias ?? []).length === PostMedias.length &&
          // The server names whole seconds.
          Date.parse(post.BeginTime ?? '') > sentAt - 2000,
      ),
    ),
    map((found) => (found ? { Data: found } : null)),
  ),
);

export const sendMessage = createComplexAction<Partial<Post>, Result<Post>>('FEEDBACK/SENDMESSAGE');
createRequestEpic(sendMessage, send);
