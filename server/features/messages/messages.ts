/*
 * Keeps the messages of a world and turns them into the records that the app reads. sendMessage
 * appends to the list that messagesOf returns, messagesFor picks what one user may read from the
 * same list, and messageRecord converts a pick for an answer. The object that sendMessage returns
 * is the stored one, so a caller that changes it afterwards also changes what later reads return.
 */
import type { Commessage } from '#/data/records';
import { newestFirst } from '../../lists';
import { uploadPath } from '../../pictures';
import { timeText } from '../../world/clock';
import { personParty, type People, type Person } from '../../world/people';
import type { World } from '../../world/World';
import { messagesOf } from './messageSeeds';

export const messageKinds = ['news', 'notification', 'tip', 'motto', 'announcement', 'faq', 'document'] as const;
export type MessageKind = (typeof messageKinds)[number];

export interface Message {
  id: number;
  kind: MessageKind;
  /** The only user who gets it; missing: all users. */
  uid?: string;
  name: string;
  text: string;
  media?: string;
  mediaType?: string;
  link?: string;
  time: number;
  end?: number;
  authorUId?: string;
  tag?: string;
  reference?: string;
  status: string;
}

export function sendMessage(
  world: World,
  message: Omit<Message, 'id' | 'time' | 'status'> & Partial<Message>,
): Message {
  // The spread comes last, so a caller may set its own id, time or status. The default id is the
  // list length plus one, so the message after three others gets 4. That stays unique only while
  // nothing is removed from the list.
  const made = { id: messagesOf(world).length + 1, time: world.clock.now(), status: 'PUB', ...message };
  messagesOf(world).push(made);
  return made;
}

export function messageRecord(people: People, message: Message, base: string): Commessage {
  const author = people.byUId.get(message.authorUId ?? '');
  return {
    CommessageId: message.id,
    Name: message.name,
    Description: message.text,
    MediaUrl: address(message.media, base),
    MediaType: message.mediaType ?? '',
    ActionLink: message.link ?? null,
    BeginTime: timeText(message.time),
    EndTime: message.end ? timeText(message.end) : null,
    ReporterUser: author ? personParty(people, author) : null,
    ReporterUserUId: author?.uid,
    ReporterType: author ? 'USR' : 'SYS',
    ReferenceKey: message.reference ?? null,
    HashTag: message.tag,
    Status: message.status,
  };
}

/** Returns the full address of a message's file, which the app doesn't complete by itself. */
export function address(media: string | undefined, base: string): string | null {
  // An empty string counts as no file, too.
  if (!media) return null;
  if (media.endsWith('.pdf')) return `${base}/api/Download/${media}`;
  // With base B, /x.png becomes B/mx/x.png; a name without a leading slash goes through uploadPath
  // first.
  return `${base}/mx${media.startsWith('/') ? media : uploadPath(media)}`;
}

/** Returns the messages that the user may read, newest first. */
export function messagesFor(world: World, person: Person, kind: MessageKind): Message[] {
  const now = world.clock.now();
  const isFor = (one: Message) => one.kind === kind && one.status === 'PUB' && (!one.uid || one.uid === person.uid);
  // A message dated in the future stays hidden until the clock reaches its time.
  return newestFirst(messagesOf(world).filter((one) => isFor(one) && one.time <= now));
}
