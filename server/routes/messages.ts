/*
 * Delivers news, notifications, tips, mottos, announcements, FAQs and documents, which all live in
 * one list, world.messages, and differ by kind. Most lists run through listed, which lets
 * messagesFor choose by person, kind and time and then applies the query's filters; records shapes
 * the outcome. Routes for new items go through fresh instead, which remembers in world.seen what
 * was handed out. Announcements can also be written here, and writing changes the stored message
 * directly.
 */
import type { Commessage } from '#/data/records';
import { holds, page } from '../paging';
import { notFound, type Call, type Routes } from '../router';
import { day } from '../world/clock';
import { messageRecord, messagesFor, tell, type Message, type MessageKind } from '../world/messages';
import { personOf } from './subject';

/**
 * The typed text may match either name or body. The owner filter acts on announcements alone: true
 * keeps the caller's own, false keeps those of others, and leaving it out keeps both.
 */
function listed(call: Call, kind: MessageKind): Message[] {
  const { world, query } = call;
  const typed = query.text('query');
  const reference = query.text('referenceKey');
  return messagesFor(world.messages, personOf(call), kind, world.clock.now()).filter(
    (message) =>
      (holds(message.name, typed) || holds(message.text, typed)) &&
      (!reference || message.reference === reference) &&
      // What somebody published themselves, or what the others did.
      (!query.has('owner') ||
        kind !== 'announcement' ||
        (message.authorUId === call.me.uid) === query.flag('owner')),
  );
}

const records = (call: Call, messages: Message[]) =>
  messages.map((message) => messageRecord(call.world.people, message, call.base));
/**
 * Takes a kind and returns the handler for it, so the route table can name handlers without
 * repeating them. The sibling below does the same but returns the plain array with no paging.
 */
const paged = (kind: MessageKind) => (call: Call) => page(records(call, listed(call, kind)), call.query);
const whole = (kind: MessageKind) => (call: Call) => records(call, listed(call, kind));

/** Handed out once: the application shows them over everything else. */
function fresh(call: Call, kind: MessageKind): Commessage[] {
  const { world, me } = call;
  // This filter has a side effect: each message looked at is marked as seen, including those too
  // old to count as new. A second request therefore returns nothing until another message arrives.
  const found = messagesFor(world.messages, me, kind, world.clock.now()).filter((message) => {
    // The person is part of the key, so one reader fetching a message does not hide it from the
    // next.
    const key = `${me.uid} ${message.id}`;
    // Must be worked out before the key is added below, or nothing would ever be new. Messages
    // from before world.openedAt are left out, so old ones don't pop up.
    const isNew = message.time > world.openedAt && !world.seen.has(key);
    world.seen.add(key);
    return isNew;
  });
  return records(call, found);
}

export const messages: Routes = {
  'GET /api/{Users/Current,Teams/{team}}/NewsFeeds': paged('news'),
  'GET /api/Users/Current/Notifications': paged('notification'),
  'GET /api/Users/Current/NewNotifications': (call) => fresh(call, 'notification'),
  'GET /api/Users/Current/Tips': paged('tip'),
  'GET /api/Users/Current/{Advices,Opportunity}': ({ query }) => page([], query),
  'GET /api/{Users/Current,Users/{user}}/Mottos': paged('motto'),
  'GET /api/{Users/Current,Users/{user}}/Announcements': paged('announcement'),
  // The same paths take a member's id where a team is meant.
  'GET /api/Teams/{team}/Mottos': whole('motto'),
  'GET /api/Teams/{team}/Announcements': whole('announcement'),
  'GET /api/Users/Current/NewAnnouncements': (call) => fresh(call, 'announcement'),
  'GET /api/Users/Current/Announcements/{id}'(call) {
    const message = call.world.messages.find(
      (one) => String(one.id) === call.params.id && one.kind === 'announcement',
    );
    // records works on lists, so the single message is wrapped and the first result taken out
    // again.
    return records(call, [message ?? notFound('Duyuru')])[0];
  },
  'GET /api/Users/Current/Faqs': whole('faq'),
  'GET /api/Users/Current/Commessages'(call) {
    // With no hashtags asked for, all listed documents pass; with several, one matching tag is
    // enough.
    const tags = call.query.list('hashtags');
    const documents = listed(call, 'document').filter(
      (message) => !tags.length || tags.includes(message.tag ?? ''),
    );
    return page(records(call, documents), call.query);
  },
  'GET /api/Commessages/Hashtags': ({ world }) =>
    [...new Set(world.messages.flatMap((one) => (one.kind === 'document' && one.tag ? [one.tag] : [])))].map(
      (Hashtag) => ({ Hashtag }),
    ),

  'POST /api/Users/Current/Commessages/Announcement'(call) {
    const { world, me } = call;
    const sent = call.body as Commessage;
    // Checked before anything is looked up or created, so a blank message leaves no trace.
    if (!sent.Name?.trim())
      return { IsError: true, ErrorCode: '5000', ErrorMessages: ['Mesaj boş bırakılamaz!'] };
    // A known CommessageId means editing, which is left to the author; without a match a new
    // announcement is made below.
    let story = world.messages.find((one) => one.id === sent.CommessageId);
    if (story && story.authorUId !== me.uid)
      return { IsError: true, ErrorCode: '1', ErrorMessages: ['Bu duyuru senin değil.'] };
    // Runs just for a new announcement, so an edit keeps its media, author and end time. The new
    // one ends one day from now.
    story ??= tell(world, {
      kind: 'announcement',
      name: '',
      text: '',
      media: sent.ShortId,
      mediaType: 'IMG',
      end: world.clock.now() + day,
      authorUId: me.uid,
    });
    // New and edited announcements meet here, which is why the new one could start with a blank
    // name. An edit sent without a Status goes back to 'PUB'.
    story.name = sent.Name;
    story.status = sent.Status ?? 'PUB';
    return { IsError: false, ErrorCode: null, ErrorMessages: [], Data: records(call, [story])[0] };
  },
};
