/*
 * Holds support tickets and outfit challenges, which share one model: a topic with posts.
 * `createTopics` builds both lists relative to the current time, and posts point to their topic by
 * id. `topicRecord` and `postRecord` turn them into responses for one reader, whose `uid` decides
 * which posts are their own and which they voted for. A ticket's record includes its first post,
 * so the former calls the latter.
 */
import type { Category, Post, PostMedia, Topic } from '#/data/records';
import { day, timeText } from './clock';
import { address } from './messages';
import { personParty, type People } from './people';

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
  /** until then outfits come in */
  end?: number;
  /** until then votes count */
  completion?: number;
  /**
   * Spread last into the record, so it wins over the derived fields.
   */
  more?: Partial<Topic>;
}

export interface PostPlan {
  id: number;
  topicId: number;
  /** null: the firm's support */
  uid: string | null;
  text: string;
  time: number;
  media: PostMedia[];
  /**
   * Ids of the users who voted. As a set it counts nobody twice, and its size is the number sent.
   */
  votes: Set<string>;
}

export interface Topics {
  topics: TopicPlan[];
  posts: PostPlan[];
}

/**
 * `kind` is needed on the server to tell ticket categories from challenge ones; `categoryRecord`
 * removes it before sending.
 */
type CategoryPlan = Category & Pick<TopicPlan, 'kind'>;

/**
 * 63 and 64 are children of 62. Ordinals begin at 1 again under each parent.
 */
export const categories: CategoryPlan[] = [
  { CategoryId: 61, Name: 'Öneri', ParentCategoryId: null, Ordinal: 1, kind: 'TKT' },
  { CategoryId: 62, Name: 'Sorun', ParentCategoryId: null, Ordinal: 2, kind: 'TKT' },
  { CategoryId: 63, Name: 'Puanlarım eksik', ParentCategoryId: 62, Ordinal: 1, kind: 'TKT' },
  { CategoryId: 64, Name: 'Uygulama çalışmıyor', ParentCategoryId: 62, Ordinal: 2, kind: 'TKT' },
  { CategoryId: 71, Name: 'Moda Haftası', ParentCategoryId: null, Ordinal: 1, kind: 'CHL' },
];

export const categoryRecord = ({ kind: _kind, ...category }: CategoryPlan): Category => category;

export function createTopics(people: People, now: number): Topics {
  // Because the dates depend on `now`, topic 3 is always open at the start, with five days left,
  // and topic 4 is over for both outfits and votes.
  const topics: TopicPlan[] = [
    {
      id: 1,
      kind: 'TKT',
      categoryId: 63,
      name: 'Puanlarım eksik',
      text: '',
      uid: 'u1',
      status: 'ANS',
      begin: now - 2 * day,
    },
    {
      id: 2,
      kind: 'TKT',
      categoryId: 61,
      name: 'Yeni görev önerisi',
      text: '',
      uid: 'u1',
      status: 'CMP',
      begin: now - 20 * day,
    },
    {
      id: 3,
      kind: 'CHL',
      categoryId: 71,
      name: 'Kış Kombini',
      text: 'En sıcak kombinini paylaş.',
      status: 'PUB',
      begin: now - 5 * day,
      end: now + 5 * day,
      completion: now + 12 * day,
      more: { RateTimeType: 'ALL', CanVote: true, CanChangeVote: true, CanShare: true, MaxFavouriteCount: 4 },
    },
    {
      id: 4,
      kind: 'CHL',
      categoryId: 71,
      name: 'Sonbahar Renkleri',
      text: 'Yaprakların renkleri.',
      status: 'PUB',
      begin: now - 60 * day,
      end: now - 40 * day,
      completion: now - 30 * day,
      more: {
        RateTimeType: 'ALL',
        CanVote: true,
        CanChangeVote: false,
        CanShare: false,
        MaxFavouriteCount: 3,
      },
    },
  ];
  // The tickets' texts are here and not in the topics. The oldest post of a ticket has the same
  // time as the ticket itself.
  const posts: PostPlan[] = [
    {
      id: 1,
      topicId: 1,
      uid: 'u1',
      text: 'Dünkü satışın puanı görünmüyor.',
      time: now - 2 * day,
      media: [],
      votes: new Set(),
    },
    {
      id: 2,
      topicId: 1,
      uid: null,
      text: 'Merhaba Ayşe, puanların bugün yüklenecek.',
      time: now - day,
      media: [],
      votes: new Set(),
    },
    {
      id: 3,
      topicId: 2,
      uid: 'u1',
      text: 'Ekip koşusu için görev açalım mı?',
      time: now - 20 * day,
      media: [],
      votes: new Set(),
    },
  ];
  // The first 30 outfits go to the open challenge, the last 10 to the finished one.
  for (let i = 0; i < 40; i++) {
    // Authors start at the seventh person. If there are fewer people than outfits, "u7" gets the
    // rest.
    const uid = people.all[6 + i]?.uid ?? 'u7';
    // Of any 11 people in a row, exactly `i % 6` vote, because `n * 7` runs through all remainders
    // of 11. Outfit 0 gets no votes; outfit 7 gets one from the people at 10, 21 and so on. The
    // outfits thus differ in votes without any randomness.
    const votes = new Set(people.all.filter((_, n) => (n * 7 + i) % 11 < i % 6).map((person) => person.uid));
    // "u1" begins without votes.
    votes.delete('u1');
    // Ids continue after the three ticket posts, so outfit `i` has the id `i + 4`. Each is an hour
    // later than the one before, and even the last of the open challenge, 4 days less 29 hours
    // ago, lies in the past.
    posts.push({
      id: posts.length + 1,
      topicId: i < 30 ? 3 : 4,
      uid,
      text: `Kombinim ${i + 1}`,
      time: now - (i < 30 ? 4 : 50) * day + i * 3_600_000,
      media: [{ Ordinal: 1, MediaType: 'IMG', MediaUrl: `/pictures/outfits/${i + 1}.svg` }],
      votes,
    });
  }
  return { topics, posts };
}

export function topicRecord(
  world: { topics: Topics },
  people: People,
  topic: TopicPlan,
  uid: string,
  base: string,
): Topic {
  // The filtered copy is sorted in place on the next line, which leaves the world's list alone.
  // `MyPostIds` therefore comes out oldest first too.
  const posts = world.topics.posts.filter((post) => post.topicId === topic.id);
  // Undefined for a topic without posts; the record then has no `FirstPost`.
  const first = posts.sort((a, b) => a.time - b.time)[0];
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
    Category: categories.filter((category) => category.CategoryId === topic.categoryId).map(categoryRecord)[0],
    PostCount: posts.length,
    ...(topic.kind === 'TKT' && first ? { FirstPost: postRecord(world, people, first, uid, base) } : {}),
    ...(topic.kind === 'CHL'
      ? {
          Specification: '<p>Her katılımcı bir kombin paylaşır.</p>',
          TopicMedias: [
            { MediaType: 'IMG', MediaUrl: address(`/pictures/outfits/topic-${topic.id}.svg`, base) ?? '' },
          ],
          ChildrenInfo: { MyPostIds: posts.filter((post) => post.uid === uid).map((post) => post.id) },
        }
      : {}),
    ...topic.more,
  };
}

/**
 * `uid` is the reader, not the author; it decides `IsFavourite`.
 */
export function postRecord(
  world: { topics: Topics },
  people: People,
  post: PostPlan,
  uid: string,
  base: string,
): Post {
  const topic = world.topics.topics.find((one) => one.id === post.topicId);
  // Without a person for the author, as with support's answers, the post goes out as "SYS" from
  // "Destek".
  const author = people.byUId.get(post.uid ?? '');
  return {
    PostId: post.id,
    PostUId: `post${post.id}`,
    TopicId: post.topicId,
    ...(topic
      ? { Topic: { TopicId: topic.id, Name: topic.name, EndTime: topic.end ? timeText(topic.end) : null } }
      : {}),
    Description: post.text,
    BeginTime: timeText(post.time),
    Status: 'PUB',
    ReporterType: author ? 'USR' : 'SYS',
    Party: author ? personParty(people, author) : { PartyUId: 'support', PartyUType: 'SYS', Name: 'Destek' },
    PostMedias: post.media.map((media) => ({
      ...media,
      MediaUrl: address(media.MediaUrl || media.ShortId, base) ?? '',
    })),
    ChildrenInfo: { FavouriteCount: post.votes.size, IsFavourite: post.votes.has(uid) ? 1 : 0 },
  };
}
