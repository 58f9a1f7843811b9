import { myCommunicationApi } from '#/data/communication/api';
import { map } from 'rxjs';
import type { ActionRecord } from '#/data/core';
import { createComplexAction, createSimpleAction, findable, on, requestPipeline, slice } from '#/data/core';
import type { Id, Post, PostMedia, Result, Topic } from '#/data/records';

/** A message that somebody is writing. */
export interface Draft {
  text: string;
  photos: PostMedia[];
  /** What a new ticket is about. */
  categoryId?: Id;
  /** The ticket that the message belongs to. A new one has it as soon as it has been saved. */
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

/** A message whose answer was lost stands at the end of its ticket. */
const send = findable(myCommunicationApi.savePost, (message: Partial<Post>) =>
  myCommunicationApi.getPostsByTopic({ TopicId: message.TopicId ?? '', Expand: 'PostMedias' }).pipe(
    map(({ Data, HasNext }) => {
      const last = Data.at(-1);
      const isSame = last?.ReporterType === 'USR' && last.Description === message.Description;
      // Not every server tells which pictures they are.
      const hasPhotos = (last?.PostMedias ?? []).length === (message.PostMedias ?? []).length;
      return !HasNext && isSame && hasPhotos ? { Data: last } : null;
    }),
  ),
);

/** The answer brings the message along: by then somebody may be writing to another ticket. */
export const sendMessage = createComplexAction<Post, Result<Post>>('FEEDBACK/SENDMESSAGE');
requestPipeline(sendMessage, (message) => send(message).pipe(map(() => ({ Data: message }))));
