import type { Topic } from '#/data/records';
import { done } from '../../answers';
import { id, number, withBody, text } from '../../checks';
import { nextId, page } from '../../lists';
import type { Call, Routes } from '../../router';
import { postRecord, topicFor, topicRecord, topicsOf, type TopicPlan } from '../topics/topics';

/** Leaves out `CategoryId`, as some servers do: a ticket is named after its category. */
function ticketRecord(call: Call, topic: TopicPlan): Topic {
  const posts = topicsOf(call.world).posts.filter((post) => post.topicId === topic.id);
  const first = posts.sort((a, b) => a.time - b.time)[0];
  return {
    ...topicRecord(call, topic),
    CategoryId: undefined,
    ...(first ? { FirstPost: postRecord(call, first) } : {}),
  };
}

export const routes: Routes = {
  'GET /api/Users/Current/{Topics,Topics/Ticket}'(call) {
    const { world, me, query } = call;
    const statuses = query.list('statuses');
    const own = topicsOf(world)
      .topics.filter((topic) => topic.kind === 'TKT' && topic.uid === me.uid)
      .filter((topic) => !statuses.length || statuses.includes(topic.status))
      .sort((a, b) => b.begin - a.begin);
    return page(
      own.map((topic) => ticketRecord(call, topic)),
      query,
    );
  },
  // Ignore the first message in the body: the app sends it again to `POST /api/Posts`.
  'POST /api/Topics': withBody({ TopicId: id, CategoryId: number, Name: text, Status: text }, (call) => {
    const { world, me, body } = call;
    const { topics } = topicsOf(world);
    if (body.TopicId !== undefined) {
      const known = topicFor(call, body.TopicId);
      if (known.kind === 'TKT') {
        const { Status = known.status, CategoryId = known.categoryId, Name = known.name } = body;
        Object.assign(known, { status: Status, categoryId: CategoryId, name: Name });
      }
      return done({ TopicId: known.id });
    }
    const made: TopicPlan = {
      id: nextId(topics),
      kind: 'TKT',
      categoryId: body.CategoryId ?? 0,
      name: body.Name ?? '',
      text: '',
      uid: me.uid,
      status: 'PUB',
      begin: world.clock.now(),
    };
    topics.push(made);
    return done({ TopicId: made.id });
  }),
};
