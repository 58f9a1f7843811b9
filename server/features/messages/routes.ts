/*
 * Answers the app's requests to list, announce and cancel messages. Most reads go through listed,
 * which narrows what messagesFor allows by the query, and then through records, which builds the
 * answer, with or without paging. Popups take another path: newMessages returns what the user
 * hasn't seen yet. It shares the seen set with the notification list, so reading a notification
 * there also keeps it from popping up later. Writes change the stored messages directly.
 */
import type { Commessage, Id } from '#/data/records';
import { done, notFound, refused } from '../../answers';
import { id, withBody, text } from '../../checks';
import { matchesSearch, page } from '../../lists';
import { unknownUpload, uploads } from '../../pictures';
import type { Call, Routes } from '../../router';
import { day } from '../../world/clock';
import type { Person } from '../../world/people';
import { localized } from '../../world/texts';
import { featureState } from '../../world/World';
import { messageRecord, messagesFor, sendMessage, type Message, type MessageKind } from './messages';
import { messagesOf } from './messageSeeds';

/** Returns true for news sent to this user only, and for other messages that they have published. */
const isOwn = ({ kind, uid, authorUId }: Message, { uid: me }: Person) => (kind === 'news' ? uid : authorUId) === me;

/**
 * Messages are selected for person, the user whose list is requested, but ownership is judged
 * against me, the user of the call. Without an owner parameter both own and other messages pass;
 * owner set to false keeps only those of others.
 */
function listed({ world, query, person, me }: Call, kind: MessageKind): Message[] {
  const typed = query.text('query');
  const reference = query.text('referenceKey');
  return messagesFor(world, person, kind).filter(
    (message) =>
      (matchesSearch(message.name, typed) || matchesSearch(message.text, typed)) &&
      (!reference || message.reference === reference) &&
      (!query.has('owner') || isOwn(message, me) === query.flag('owner')),
  );
}

const records = (call: Call, messages: Message[]) =>
  messages.map((message) => messageRecord(call.world.people, message, call.base));
const messagePage = (kind: MessageKind) => (call: Call) => page(records(call, listed(call, kind)), call.query);
const allMessages = (kind: MessageKind) => (call: Call) => records(call, listed(call, kind));

/** Messages that users have seen in a popup or in the list. */
const seen = featureState(() => new Set<string>());
/**
 * Message ids are shared by all readers, so the key needs the user as well: message 12 read by u1
 * is stored as "u1 12".
 */
const keyOf = (reader: Person, messageId: Id) => `${reader.uid} ${messageId}`;

/** Returns each new message only once, because the app opens it in a popup. */
function newMessages(call: Call, kind: MessageKind): Commessage[] {
  const { world, me } = call;
  // This filter has a side effect: it marks every message it looks at as seen, even those it
  // leaves out. Messages from before the world opened therefore never pop up.
  const found = messagesFor(world, me, kind).filter((message) => {
    const key = keyOf(me, message.id);
    // Users aren't told about their own messages.
    const isNew = message.time > world.openedAt && message.authorUId !== me.uid && !seen(world).has(key);
    // This must come after the check above, or no message would ever count as new.
    seen(world).add(key);
    return isNew;
  });
  return records(call, found);
}

const story = { CommessageId: id, Name: text, ShortId: text, Status: text };

export const routes: Routes = {
  'GET /api/{Users/Current,Teams/{team}}/NewsFeeds': messagePage('news'),
  'GET /api/Users/Current/Notifications'(call) {
    // Only the messages on the requested page are marked below; those on further pages can still
    // pop up.
    const found = messagePage('notification')(call);
    // During an impersonation, the notifications stay new for the user.
    if (!call.claims?.act) {
      for (const { CommessageId } of found.Data) seen(call.world).add(keyOf(call.me, CommessageId));
    }
    return found;
  },
  'GET /api/Users/Current/NewNotifications': (call) => newMessages(call, 'notification'),
  'GET /api/Users/Current/Tips': messagePage('tip'),
  'GET /api/Users/Current/{Advices,Opportunity}': ({ query }) => page([], query),
  'GET /api/{Users/Current,Users/{user}}/Mottos': messagePage('motto'),
  'GET /api/{Users/Current,Users/{user}}/Announcements': messagePage('announcement'),
  'GET /api/Teams/{member}/Mottos': allMessages('motto'),
  'GET /api/Teams/{member}/Announcements': allMessages('announcement'),
  'GET /api/Users/Current/NewAnnouncements': (call) => newMessages(call, 'announcement'),
  'GET /api/Users/Current/Announcements/{id}'(call) {
    // The search goes through listed, so an announcement that is canceled, not due yet or meant
    // for someone else isn't found by its id either.
    const found = listed(call, 'announcement').find((one) => String(one.id) === call.params.id);
    return records(call, [found ?? notFound(localized('Duyuru', 'The announcement'))])[0];
  },
  'GET /api/Users/Current/Faqs': allMessages('faq'),
  'GET /api/Users/Current/Commessages'(call) {
    const tags = call.query.list('hashtags');
    // One matching tag is enough, and without requested tags all documents pass.
    const documents = listed(call, 'document').filter(
      (one) => !tags.length || tags.some((tag) => matchesSearch(one.tag, tag)),
    );
    return page(records(call, documents), call.query);
  },
  'GET /api/Commessages/Hashtags': ({ world, me }) => {
    // Messages without a tag yield an empty list, which flatMap drops; the set below then keeps
    // each tag once.
    const tags = messagesFor(world, me, 'document').flatMap((one) => one.tag ?? []);
    return [...new Set(tags)].map((Hashtag) => ({ Hashtag }));
  },

  'DELETE /api/Users/Current/Commessages'({ world, me, query }) {
    // Only the author can cancel a message. For others the answer is the same as for an id that
    // doesn't exist.
    const own = messagesOf(world).find(
      (one) => String(one.id) === query.text('commessageId') && one.authorUId === me.uid,
    );
    // The message stays in the list and is merely hidden by its status, because sendMessage
    // derives the next id from the list's length.
    (own ?? notFound(localized('Mesaj', 'The message'))).status = 'CNL';
    return {};
  },
  'POST /api/Users/Current/Commessages/Announcement': withBody(story, (call) => {
    const { world, me, body } = call;
    if (!body.Name?.trim()) {
      return refused('5000', localized('Mesaj boş bırakılamaz!', 'The message may not be empty.'));
    }
    // A known id means an edit, an unknown or missing one a new announcement. Ownership is checked
    // before anything is changed.
    const known = messagesOf(world).find((one) => String(one.id) === body.CommessageId);
    if (known && known.authorUId !== me.uid) {
      return refused('1', localized('Bu duyuru senin değil.', 'This is not your announcement.'));
    }
    // Only a new announcement uses ShortId as its picture, so an edit skips this check and keeps
    // its former media.
    if (!known && body.ShortId && !uploads.has(body.ShortId)) return unknownUpload();
    // The empty name is a placeholder: name and status are set below for new and edited
    // announcements alike. A new one ends one day from now.
    const made =
      known ??
      sendMessage(world, {
        kind: 'announcement',
        name: '',
        text: '',
        media: body.ShortId,
        mediaType: 'IMG',
        end: world.clock.now() + day,
        authorUId: me.uid,
      });
    made.name = body.Name;
    // Without a Status the announcement is published, also after an edit.
    made.status = body.Status ?? 'PUB';
    return done(records(call, [made])[0]);
  }),
};
