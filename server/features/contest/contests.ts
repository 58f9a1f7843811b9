import { day } from '../../world/clock';
import { both } from '../../world/texts';
import type { World } from '../../world/World';
import { addPost, topicsOf, type TopicPlan } from '../topics/topics';

const categoryId = 71;

export function openContests(world: World): void {
  const now = world.openedAt;
  const { categories, topics } = topicsOf(world);
  const add = (
    id: number,
    name: string,
    text: string,
    more: Pick<TopicPlan, 'begin' | 'end' | 'completion' | 'more'>,
  ) =>
    topics.push({
      id,
      kind: 'CHL',
      categoryId,
      name,
      text,
      status: 'PUB',
      ...more,
      more: {
        Specification: both('<p>Her katılımcı bir kombin paylaşır.</p>', '<p>Everybody shares one outfit.</p>'),
        TopicMedias: [{ MediaType: 'IMG', MediaUrl: `/pictures/outfits/topic-${id}.svg` }],
        RateTimeType: 'ALL',
        CanVote: true,
        ...more.more,
      },
    });

  categories.push({
    CategoryId: categoryId,
    Name: both('Moda Haftası', 'Fashion Week'),
    ParentCategoryId: null,
    Ordinal: 1,
    kind: 'CHL',
  });
  add(3, both('Kış Kombini', 'Winter Outfit'), both('En sıcak kombinini paylaş.', 'Share your warmest outfit.'), {
    begin: now - 5 * day,
    end: now + 5 * day,
    completion: now + 12 * day,
    more: { CanChangeVote: true, CanShare: true, MaxFavouriteCount: 4 },
  });
  add(4, both('Sonbahar Renkleri', 'Autumn Colours'), both('Yaprakların renkleri.', 'The colours of the leaves.'), {
    begin: now - 60 * day,
    end: now - 40 * day,
    completion: now - 30 * day,
    more: { CanChangeVote: false, CanShare: false, MaxFavouriteCount: 3 },
  });

  const { all } = world.people;
  for (let i = 0; i < 40; i++) {
    const votes = new Set(all.filter((_, n) => (n * 7 + i) % 11 < i % 6).map((person) => person.uid));
    votes.delete('u1');
    addPost(world, {
      topicId: i < 30 ? 3 : 4,
      uid: all[6 + i]?.uid ?? 'u7',
      text: both(`Kombinim ${i + 1}`, `My outfit ${i + 1}`),
      time: now - (i < 30 ? 4 : 50) * day + i * 3_600_000,
      media: [{ Ordinal: 1, MediaType: 'IMG', MediaUrl: `/pictures/outfits/${i + 1}.svg` }],
      votes,
    });
  }
}
