import type { Category, Post, PostMedia, Topic } from '#/data/records';
import { notFound } from '../../answers';
import { matchesSearch, nextId, page } from '../../lists';
import type { Call } from '../../router';
import { timeText } from '../../world/clock';
import { nameOf, personParty } from '../../world/people';
import { localized } from '../../world/texts';
import { featureState, type World } from '../../world/World';
import { address } from '../messages/messages';

/** A contest, or a ticket between one user and support. */
export interface TopicPlan {
  id: number;
  kind: 'TKT' | 'CHL';
  categoryId: number;
  name: string;
  text: string;
  /** who opened the ticket */
  uid?: string;
  status: string;
  begin: number;
  /** deadline for posts */
  end?: number;
  /** deadline for votes */
  completion?: number;
  more?: Partial<Topic>;
}

export interface PostPlan {
  id: number;
  topicId: number;
  /** null: support */
  uid: string | null;
  text: string;
  time: number;
  media: PostMedia[];
  votes: Set<string>;
}

type CategoryPlan = Category & Pick<TopicPlan, 'kind'>;

interface Topics {
  categories: CategoryPlan[];
  topics: TopicPlan[];
  posts: PostPlan[];
}

/** Starts empty: contests and feedback add their own topics. */
export const topicsOf = featureState((): Topics => ({ categories: [], topics: [], posts: [] }));

type NewPost = Pick<PostPlan, 'topicId' | 'uid' | 'text'> & Partial<PostPlan>;

export function addPost(world: World, post: NewPost): void {
  const { posts } = topicsOf(world);
  posts.push({ id: nextId(posts), time: world.clock.now(), media: [], votes: new Set(), ...post });
}

/** Returns true if the user may see the topic. Tickets are private. */
export const isFor = ({ me }: Call, topic: TopicPlan): boolean => topic.kind === 'CHL' || topic.uid === me.uid;

export function topicFor(call: Call, id: string | undefined): TopicPlan {
  const topic = topicsOf(call.world).topics.find((one) => String(one.id) === id);
  return topic && isFor(call, topic) ? topic : notFound(localized('Konu', 'The topic'));
}

export const categoryRecord = ({ kind: _kind, ...category }: CategoryPlan): Category => category;

export function topicRecord({ world, me, base }: Call, topic: TopicPlan): Topic {
  const { categories, posts } = topicsOf(world);
  const category = categories.find((one) => one.CategoryId === topic.categoryId);
  return {
    TopicId: topic.id,
    TopicUType: topic.kind,
    Name: topic.name,
    Description: topic.text,
    Status: topic.status,
    BeginTime: timeText(topic.begin),
    EndTime: topic.end ? timeText(topic.end) : null,
    CompletionTime: topic.completion ? timeText(topic.completion) : null,
    CategoryId: topic.categoryId,
    Category: category && categoryRecord(category),
    PostCount: posts.filter((post) => post.topicId === topic.id).length,
    ...topic.more,
    TopicMedias: topic.more?.TopicMedias?.map((media) => ({ ...media, MediaUrl: address(media.MediaUrl, base) ?? '' })),
    ChildrenInfo: {
      MyPostIds: posts.filter((post) => post.topicId === topic.id && post.uid === me.uid).map((post) => post.id),
    },
  };
}

export function postRecord({ world, me, base }: Call, post: PostPlan): Post {
  const topic = topicsOf(world).topics.find((one) => one.id === post.topicId);
  const author = world.people.byUId.get(post.uid ?? '');
  const support = { PartyUId: 'support', PartyUType: 'SYS', Name: localized('Destek', 'Support') };
  return {
    PostId: post.id,
    PostUId: `post${post.id}`,
    TopicId: post.topicId,
    Topic: topic && { TopicId: topic.id, Name: topic.name, EndTime: topic.end ? timeText(topic.end) : null },
    Description: post.text,
    BeginTime: timeText(post.time),
    Status: 'PUB',
    ReporterType: author ? 'USR' : 'SYS',
    Party: author ? personParty(world.people, author) : support,
    PostMedias: post.media.map((media) => ({
      ...media,
      MediaUrl: address(media.MediaUrl || media.ShortId, base) ?? '',
    })),
    ChildrenInfo: { FavouriteCount: post.votes.size, IsFavourite: post.votes.has(me.uid) ? 1 : 0 },
  };
}

/** Returns a page of posts, filtered and sorted by the query. */
export function postPage(call: Call, isWanted: (post: PostPlan) => boolean) {
  const { world, query } = call;
  const order = query.text('orderBy');
  const value = (post: PostPlan) => {
    // Looks random, but is the same for every page.
    if (order === 'random') return (post.id * 7919) % 997;
    return order.startsWith('like') ? post.votes.size : post.time;
  };
  const direction = order.endsWith('desc') ? -1 : 1;
  const isFound = (post: PostPlan) => {
    const author = world.people.byUId.get(post.uid ?? '');
    return (
      matchesSearch(post.text, query.text('query')) || (author && matchesSearch(nameOf(author), query.text('query')))
    );
  };
  const found = topicsOf(world)
    .posts.filter((post) => isWanted(post) && isFound(post))
    .sort((a, b) => direction * (value(a) - value(b)));
  return page(
    found.map((post) => postRecord(call, post)),
    query,
  );
}
