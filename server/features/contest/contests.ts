import type { TopicPrize } from '#/data/records';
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
  const score = { ScoreTypeId: 1, Name: both('Puan', 'Points'), Icon: 'coins' };
  const reward = (name: string, title: string) => ({
    RewardUId: name,
    Name: title,
    ImageUrl: `/pictures/rewards/${name}.svg`,
  });
  const TopicPrizes: TopicPrize[] = [
    { TopicPrizeId: 1, MinLevel: 1, MaxLevel: 1, PrizeType: 'RWD', Reward: reward('holiday', both('Tatil', 'Holiday')) },
    { TopicPrizeId: 2, MinLevel: 1, MaxLevel: 1, PrizeType: 'SCR', PrizeMechanism: 'FIX', PrizeValue: 1000, ScoreType: score },
    { TopicPrizeId: 3, MinLevel: 2, MaxLevel: 3, PrizeType: 'SCR', PrizeMechanism: 'MLT', PrizeValue: 1.5, ScoreType: score },
    { TopicPrizeId: 4, MinLevel: 4, PrizeType: 'SCR', PrizeMechanism: 'FIX', PrizeValue: 50, ScoreType: score },
  ];
  add(3, both('Kış Kombini', 'Winter Outfit'), both('En sıcak kombinini paylaş.', 'Share your warmest outfit.'), {
    begin: now - 5 * day,
    end: now + 5 * day,
    completion: now + 12 * day,
    more: { CanChangeVote: true, CanShare: true, MaxFavouriteCount: 4, TopicPrizes },
  });
  // No more outfits come in, and people vote.
  add(5, both('Ofis Şıklığı', 'Office Style'), both('İşe giderken ne giyersin?', 'What do you wear to work?'), {
    begin: now - 20 * day,
    end: now - 2 * day,
    completion: now + 3 * day,
    more: { RateTimeType: 'END', CanChangeVote: false, CanShare: true, TopicPrizes },
  });
  add(4, both('Sonbahar Renkleri', 'Autumn Colours'), both('Yaprakların renkleri.', 'The colours of the leaves.'), {
    begin: now - 60 * day,
    end: now - 40 * day,
    completion: now - 30 * day,
    more: { CanChangeVote: false, CanShare: false, MaxFavouriteCount: 3, TopicPrizes },
  });

  const { all } = world.people;
  // The first contest has more outfits than one page holds.
  const entries = [...Array(30).fill(3), ...Array(10).fill(4), ...Array(8).fill(5)] as number[];
  const daysAgo: Record<number, number> = { 3: 4, 4: 50, 5: 10 };
  entries.forEach((topicId, i) => {
    const votes = new Set(all.filter((_, n) => (n * 7 + i) % 11 < i % 6).map((person) => person.uid));
    votes.delete('u1');
    addPost(world, {
      topicId,
      uid: all[(6 + i) % all.length]?.uid ?? 'u7',
      text: both(`Kombinim ${i + 1}`, `My outfit ${i + 1}`),
      time: now - (daysAgo[topicId] ?? 0) * day + i * 3_600_000,
      media: [{ Ordinal: 1, MediaType: 'IMG', MediaUrl: `/pictures/outfits/${i + 1}.svg` }],
      votes,
    });
  });
}
