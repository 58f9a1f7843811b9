import { done, notFound, refused } from '../../answers';
import { page } from '../../lists';
import type { Call, Routes } from '../../router';
import { personParty } from '../../world/people';
import { localized } from '../../world/texts';
import { postPage, topicFor, topicRecord, topicsOf, type PostPlan } from '../topics/topics';
import { rankingOf, voteLimit } from './contests';

const postNamed = ({ world }: Call, uid: string | undefined): PostPlan =>
  topicsOf(world).posts.find((one) => `post${one.id}` === uid) ?? notFound(localized('Paylaşım', 'The post'));

const isInContest = ({ world }: Call, post: PostPlan) =>
  topicsOf(world).topics.some((topic) => topic.id === post.topicId && topic.kind === 'CHL');

function vote(call: Call, isFor: boolean) {
  const { world, me, params } = call;
  const post = postNamed(call, params.post);
  const { completion = 0, end = Infinity, more } = topicFor(call, String(post.topicId));
  const now = world.clock.now();
  const isOpen = more?.CanVote && now < completion && (more.RateTimeType === 'ALL' || now > end);
  if (!isOpen) return refused('1', localized('Oylama kapalı.', 'Voting is closed.'));
  if (!isFor && more.CanChangeVote === false) {
    return refused('1', localized('Bu yarışmada oy geri alınamaz.', 'Votes cannot be taken back in this contest.'));
  }
  const used = topicsOf(world).posts.filter((one) => one.topicId === post.topicId && one.votes.has(me.uid));
  if (isFor && !post.votes.has(me.uid) && used.length >= voteLimit(more)) {
    return refused('1', localized('Oy hakkın bitti.', 'You have no votes left.'));
  }
  if (isFor) post.votes.add(me.uid);
  else post.votes.delete(me.uid);
  return done();
}

export const routes: Routes = {
  'GET /api/Users/Current/Topics/Challenge'(call) {
    const { world, query } = call;
    const wanted = query.list('subStatuses');
    const now = world.clock.now();
    const contests = topicsOf(world)
      .topics.filter((topic) => topic.kind === 'CHL')
      .filter((topic) => !wanted.length || wanted.includes(now < (topic.completion ?? 0) ? 'CON' : 'FIN'))
      .sort((a, b) => b.begin - a.begin);
    return page(
      contests.map((topic) => topicRecord(call, topic)),
      query,
    );
  },
  'GET /api/Users/Current/{Posts,Posts/{colleague}}': (call) =>
    postPage(call, (post) => post.uid === call.person.uid && isInContest(call, post)),
  'GET /api/Posts/{Last,Popular}': (call) => postPage(call, (post) => isInContest(call, post)),
  'GET /api/Users/Current/{Topics/{topic}/Posts/Favourite,Posts/{topic}/Favourite}': (call) =>
    postPage(call, (post) => String(post.topicId) === call.params.topic && post.votes.has(call.me.uid)),
  'GET /api/Users/Current/Posts/FavouriteByReferenceKey'(call) {
    const { people } = call.world;
    const { votes } = postNamed(call, call.query.text('referenceKey'));
    const voters = [...votes].flatMap((uid) => people.byUId.get(uid) ?? []);
    return page(
      voters.map((person) => personParty(people, person)),
      call.query,
    );
  },
  'GET /api/Topics/{topic}/ChallengeLeaderboard': (call) => rankingOf(call.world, topicFor(call, call.params.topic)),
  'PATCH /api/Posts/{post}/Favourite': (call) => vote(call, true),
  'DELETE /api/Posts/{post}/Favourite': (call) => vote(call, false),
};
