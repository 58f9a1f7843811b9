/*
 * Runs two kinds of topics over the same data: contests ('CHL'), where people post and vote, and
 * tickets ('TKT'), which belong to their author. Topics and posts sit in two lists under
 * world.topics, tied by topicId, and votes are a set of user ids on each post. Reading goes
 * through topicOf and posts, which check access and then search, sort and page; voting goes
 * through vote. Refusals by a rule come back as an error envelope, while unknown items go to
 * notFound.
 */
import type { LeaderboardEntry, Post, Topic } from '#/data/records';
import { holds, page } from '../paging';
import { notFound, type Call, type Routes } from '../router';
import { personParty } from '../world/people';
import { categories, categoryRecord, postRecord, topicRecord, type PostPlan, type TopicPlan } from '../world/topics';

/**
 * Data is left out entirely when there is none, instead of being sent as undefined.
 */
const done = (Data?: unknown) => ({
  IsError: false,
  ErrorCode: null,
  ErrorMessages: [],
  ...(Data ? { Data } : {}),
});
const refuse = (ErrorCode: string, text: string) => ({ IsError: true, ErrorCode, ErrorMessages: [text] });

/**
 * A ticket of somebody else is answered just like a missing topic, so its existence is not
 * revealed. mayRead is declared further down, which works because this runs when a request comes
 * in, after the module has loaded.
 */
const topicOf = (call: Call): TopicPlan =>
  call.world.topics.topics.find((topic) => String(topic.id) === call.params.topic && mayRead(call, topic)) ??
  notFound('Konu');

/** Tickets are between their author and the firm. */
const mayRead = ({ me }: Call, topic: TopicPlan) => topic.kind === 'CHL' || topic.uid === me.uid;

/**
 * sort reorders the array it is given, so callers must pass a filtered copy and not
 * world.topics.topics itself.
 */
const topicRecords = (call: Call, topics: TopicPlan[]): Topic[] =>
  topics
    .sort((a, b) => b.begin - a.begin)
    .map((topic) => topicRecord(call.world, call.world.people, topic, call.me.uid, call.base));

/**
 * Searches, orders and pages the posts it is handed. Access to the topic is not checked here;
 * callers choose the list.
 */
function posts(call: Call, list: PostPlan[]) {
  const { world, me, query, base } = call;
  const order = query.text('orderBy');
  // orderBy is read in two parts: a start of 'like' sorts by votes, anything else by time, and an
  // end of 'desc' turns the order round. Without it the oldest post comes first.
  const byVotes = order.startsWith('like');
  const value = (post: PostPlan) => (byVotes ? post.votes.size : post.time);
  // Sorted as a copy, so the caller's list keeps its order.
  const sorted = [...list].sort((a, b) =>
    order.endsWith('desc') ? value(b) - value(a) : value(a) - value(b),
  );
  const found = sorted.filter((post) => {
    const author = world.people.byUId.get(post.uid ?? '');
    return (
      holds(post.text, query.text('query')) ||
      holds(`${author?.firstName} ${author?.lastName}`, query.text('query'))
    );
  });
  return page(
    found.map((post) => postRecord(world, world.people, post, me.uid, base)),
    query,
  );
}

/**
 * Gives a vote when isFor is true and takes it back otherwise. All checks come before the set of
 * votes is touched.
 */
function vote(call: Call, isFor: boolean) {
  const { world, me } = call;
  const post = world.topics.posts.find((one) => `post${one.id}` === call.params.post) ?? notFound('Paylaşım');
  const topic = world.topics.topics.find((one) => one.id === post.topicId);
  const now = world.clock.now();
  // Voting needs CanVote and a moment before completion. Unless RateTimeType is 'ALL', the time
  // for joining must also be over. A missing completion counts as 0 and a missing end as Infinity,
  // so a gap in the data keeps voting closed.
  const isOpen =
    topic?.more?.CanVote &&
    now < (topic.completion ?? 0) &&
    (topic.more.RateTimeType === 'ALL' || now > (topic.end ?? Infinity));
  if (!isOpen) return refuse('1', 'Oylama kapalı.');
  // Blocks taking a vote back when the contest says so explicitly; a missing setting allows it.
  if (!isFor && topic.more?.CanChangeVote === false) return refuse('1', 'Bu yarışmada oy geri alınamaz.');
  // Votes are counted over all posts of the contest, because the limit applies to the contest and
  // not to a post.
  const used = world.topics.posts.filter(
    (one) => one.topicId === post.topicId && one.votes.has(me.uid),
  ).length;
  // The limit is 4 when the contest sets none. A fourth vote finds 3 used and passes, a fifth
  // finds 4 and is refused. Voting again for the same post skips this check, and the set keeps it
  // as one vote.
  if (isFor && !post.votes.has(me.uid) && used >= (topic.more?.MaxFavouriteCount || 4))
    return refuse('1', 'Oy hakkın bitti.');
  if (isFor) post.votes.add(me.uid);
  else post.votes.delete(me.uid);
  return done();
}

/**
 * Serves two path forms, both of which carry the topic's id under the name topic.
 */
const ownVotes = (call: Call) =>
  posts(
    call,
    call.world.topics.posts.filter(
      (post) => String(post.topicId) === call.params.topic && post.votes.has(call.me.uid),
    ),
  );

export const topics: Routes = {
  'GET /api/{Categories,Users/Current/Categories}'({ query }) {
    // Without a parent, categories of all levels of the asked kind are returned.
    const parent = query.text('parentCategoryId');
    return categories
      .filter(
        (category) =>
          category.kind === query.text('topicUType') &&
          (!parent || String(category.ParentCategoryId) === parent),
      )
      .map(categoryRecord);
  },
  'GET /api/Users/Current/Topics'(call) {
    const statuses = call.query.list('statuses');
    const own = call.world.topics.topics.filter(
      (topic) =>
        topic.kind === 'TKT' &&
        topic.uid === call.me.uid &&
        (!statuses.length || statuses.includes(topic.status)),
    );
    return page(topicRecords(call, own), call.query);
  },
  'GET /api/Users/Current/Topics/Challenge'(call) {
    const wanted = call.query.list('subStatuses');
    // A contest counts as 'CON' before its completion and as 'FIN' from then on; one without a
    // completion is 'FIN'.
    const isWanted = (topic: TopicPlan) =>
      !wanted.length || wanted.includes(call.world.clock.now() < (topic.completion ?? 0) ? 'CON' : 'FIN');
    const contests = call.world.topics.topics.filter((topic) => topic.kind === 'CHL' && isWanted(topic));
    return page(topicRecords(call, contests), call.query);
  },
  'GET /api/Topics/{topic}/Posts'(call) {
    const topic = topicOf(call);
    return posts(
      call,
      call.world.topics.posts.filter((post) => post.topicId === topic.id),
    );
  },
  'GET /api/Users/Current/Posts': (call) => {
    // Ids of all contests, used to leave the person's ticket messages out of the list of their
    // posts.
    const contests = new Set(
      call.world.topics.topics.flatMap((topic) => (topic.kind === 'CHL' ? [topic.id] : [])),
    );
    return posts(
      call,
      call.world.topics.posts.filter((post) => post.uid === call.me.uid && contests.has(post.topicId)),
    );
  },
  'GET /api/Users/Current/{Topics/{topic}/Posts/Favourite,Posts/{topic}/Favourite}': ownVotes,
  'GET /api/Users/Current/Posts/FavouriteByReferenceKey'({ world, query }) {
    const post =
      world.topics.posts.find((one) => `post${one.id}` === query.text('referenceKey')) ??
      notFound('Paylaşım');
    // Voters appear in the order in which they voted, and those no longer among the people are
    // dropped.
    return page(
      [...post.votes]
        .flatMap((uid) => world.people.byUId.get(uid) ?? [])
        .map((person) => personParty(world.people, person)),
      query,
    );
  },
  'GET /api/Topics/{topic}/ChallengeLeaderboard'(call): LeaderboardEntry[] {
    const topic = topicOf(call);
    // filter has already made a new array, so this sort does not disturb the stored posts.
    const rows = call.world.topics.posts
      .filter((post) => post.topicId === topic.id)
      .sort((a, b) => b.votes.size - a.votes.size);
    // The rows are sorted by votes, so these distinct counts run from high to low and their
    // position gives the rank.
    const counts = [...new Set(rows.map((post) => post.votes.size))];
    return rows.map((post) => {
      // Votes of 3, 3, 1 and 0 give the ranks 1, 1, 2 and -1; a post without votes has no place.
      const Rank = post.votes.size ? counts.indexOf(post.votes.size) + 1 : -1;
      const value = {
        Id: 1,
        Value: post.votes.size,
        EarnedValue: post.votes.size,
        ValueInfoType: 'CNT',
        Abbreviation: 'FAV',
        MissionTaskName: 'Oy',
      };
      return {
        Rank,
        EarnedRank: Rank,
        Party: postRecord(call.world, call.world.people, post, call.me.uid, call.base).Party,
        ValueInfos: [value],
      };
    });
  },
  'PATCH /api/Posts/{post}/Favourite': (call) => vote(call, true),
  'DELETE /api/Posts/{post}/Favourite': (call) => vote(call, false),

  'POST /api/Topics'({ world, me, body }) {
    const sent = body as Topic;
    // Both id and author must match, so a ticket can be changed by its author alone.
    const known = world.topics.topics.find((topic) => topic.id === sent.TopicId && topic.uid === me.uid);
    // An id that was sent but not matched is refused; without this line a new ticket would be
    // opened in its place.
    if (sent.TopicId !== undefined && !known) return notFound('Konu');
    if (known) {
      // Of an existing ticket just the status changes here; name and category stay as they were.
      known.status = sent.Status ?? known.status;
      return done({ TopicId: known.id });
    }
    // The first message that comes along is sent once more by itself.
    const id = world.topics.topics.length + 1;
    world.topics.topics.push({
      id,
      kind: 'TKT',
      categoryId: Number(sent.CategoryId),
      name: sent.Name ?? '',
      text: '',
      uid: me.uid,
      status: 'PUB',
      begin: world.clock.now(),
    });
    return done({ TopicId: id });
  },
  'POST /api/Posts'(call) {
    const { world, me } = call;
    const sent = call.body as Post;
    // Either text or at least one medium is needed, so a picture without words is accepted.
    if (!sent.Description?.trim() && !sent.PostMedias?.length)
      return refuse('5000', 'Mesaj boş bırakılamaz!');
    // A PostUId that matches one of the caller's own posts means editing; otherwise the request is
    // treated as a new post.
    const known = world.topics.posts.find((post) => `post${post.id}` === sent.PostUId && post.uid === me.uid);
    // Freshly uploaded media are named by their ShortId, which takes the place of the address.
    const media = (sent.PostMedias ?? []).map((one) => ({ ...one, MediaUrl: one.ShortId ?? one.MediaUrl }));
    if (known) {
      known.text = sent.Description ?? '';
      // Media are replaced when at least one of them is newly uploaded. An edit that changes the
      // words alone keeps the stored pictures.
      if (sent.PostMedias?.some((one) => one.ShortId)) known.media = media;
      return done();
    }
    // topicOf reads the id from the path, which this route lacks, so it gets a copy of the call
    // with the id from the body. That way the same access rule holds for posting as for reading.
    const topic = topicOf({ ...call, params: { topic: String(sent.TopicId) } });
    // New posts are refused once the contest's end has passed; a contest without an end counts as
    // over. Edits have returned above and are not held to this.
    if (topic.kind === 'CHL' && world.clock.now() > (topic.end ?? 0))
      return refuse('1', 'Katılım süresi doldu.');
    world.topics.posts.push({
      id: world.topics.posts.length + 1,
      topicId: topic.id,
      uid: me.uid,
      text: sent.Description ?? '',
      time: world.clock.now(),
      media,
      votes: new Set(),
    });
    return done();
  },
  'DELETE /api/Posts'({ world, me, query }) {
    const at = world.topics.posts.findIndex(
      (post) => `post${post.id}` === query.text('postUId') && post.uid === me.uid,
    );
    // Must come before the removal, because splice with -1 would take out the last post in the
    // list.
    if (at < 0) return notFound('Paylaşım');
    // The votes go with the post, so those who voted for it get that vote back towards their
    // limit.
    world.topics.posts.splice(at, 1);
    return {};
  },
};
