import { myCommunicationApi } from '#/data/communication/api';
import { catchError, map, type Observable, of } from 'rxjs';
import type { ActionRecord } from '#/data/core';
import { createComplexAction, createSimpleAction, on, refusalOf, requestPipeline, slice } from '#/data/core';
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
  on((all: Drafts, { payload }: ActionRecord<Change>) => (payload ? { ...all, [payload.key]: payload.draft } : all), setDraft),
);

/** Whether a message whose answer was lost stands at the end of its ticket. */
const hasArrived = ({ TopicId = '', Description }: Post): Observable<boolean> =>
  myCommunicationApi.getPostsByTopic({ TopicId }).pipe(
    map(({ Data, HasNext }) => {
      const last = Data.at(-1);
      return !HasNext && last?.ReporterType === 'USR' && last.Description === Description;
    }),
    catchError(() => of(false)),
  );

/** The answer brings the message along: by then somebody may be writing to another ticket. */
const send = (message: Post): Observable<Result<Post>> =>
  myCommunicationApi.savePost(message).pipe(
    catchError((error: unknown) =>
      (refusalOf(error) ? of(false) : hasArrived(message)).pipe(
        map((isThere) => {
          if (!isThere) throw error;
        }),
      ),
    ),
    map(() => ({ Data: message })),
  );

export const sendMessage = createComplexAction<Post, Result<Post>>('FEEDBACK/SENDMESSAGE');
requestPipeline(sendMessage, send);
