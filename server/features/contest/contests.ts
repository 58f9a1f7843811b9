/*
 * Fills the world with three outfit contests in different phases, ranks their outfits and pays the
 * winners. Opening adds a category, the contests, their outfits and votes to the lists that the
 * topics feature keeps for a world. Ranking reads those posts afresh on each call, so it follows
 * new votes. Settling can be called again and again: it looks for contests whose vote has ended,
 * pays by the ranking of that moment and remembers each contest, so that none is paid twice.
 */
import type { LeaderboardEntry, TopicPrize } from '#/data/records';
import { SeededRandom } from '../../world/SeededRandom';
import { day } from '../../world/clock';
import { partyOf } from '../../world/people';
import { scoreTypes } from '../../world/scores';
import { localized } from '../../world/texts';
import { featureState, type World } from '../../world/World';
import { payWinners } from '../rewards/rewards';
import { rewardOf } from '../rewards/rewardSeeds';
import { addPost, topicsOf, type TopicPlan } from '../topics/topics';

/**
 * Links the contests to the category that is added along with them.
 */
const categoryId = 71;

/**
 * A limit of 0 counts as missing and also gives 4, because of the || operator. The contest about
 * office outfits sets no limit and gets 4 this way.
 */
export const voteLimit = (more: TopicPlan['more']): number => more?.MaxFavouriteCount || 4;

/** What the names of the outfits' pictures begin with, by contest. */
const styles: Record<number, string> = { 3: 'winter', 4: 'autumn', 5: 'office' };

/** Captions of the outfits, by contest. */
const outfits: Record<number, [turkish: string, english: string][]> = {
  3: [
    ['Anneannemin atkısı, benim cesaretim.', "My grandma's scarf, my own courage."],
    ['Soğan gibi: yedi kat.', 'Like an onion: seven layers.'],
    ['Eksi beşte bile gömlek.', 'Short sleeves, even at minus five.'],
    ['Kaloriferle anlaştım.', 'The radiator and I have an agreement.'],
    ['Kardan adam kıskandı.', 'The snowman was jealous.'],
    ['Servisi bekleme kombini.', 'What I wear to wait for the bus.'],
    ['İçinde iki kazak daha var.', 'There are two more jumpers underneath.'],
    ['Kayak bilmem ama kombini tamam.', "Can't ski. Look the part, though."],
    ['Annem “üşürsün” dedi. Üşümedim.', "Mum said I'd freeze. I didn't."],
    ['Yanına bir salep lütfen.', 'Best served with hot chocolate.'],
    ['Depoda bile sıcak tutuyor.', 'Keeps me warm, even in the stockroom.'],
    ['Kış güneşine hazırım.', 'Ready for the winter sun.'],
    ['Battaniyemden esinlendim.', 'Inspired by my blanket.'],
    ['Boğaz rüzgârına karşı.', 'Made for the Bosphorus wind.'],
    ['Kestane kokulu akşamlar için.', 'For evenings that smell of roasted chestnuts.'],
    ['Yılbaşı çekilişinde bana bu çıktı.', 'My Secret Santa has taste.'],
    ['Gizli kahraman: termal içlik.', 'The unsung hero: thermal underwear.'],
    ['Abimin dolabından. Haberi yok.', "From my brother's wardrobe. He doesn't know."],
    ['Kar yağarsa hazırım, yağmazsa şıkım.', 'Ready for snow. Stylish without.'],
    ['Pazartesiye rağmen.', 'In spite of Monday.'],
    ['Bu kışın yıldızı: yün.', "This winter's star: wool."],
    ['Kuru, sıcak, mutlu.', 'Dry, warm, happy.'],
    ['İlk kar, ilk kombin.', 'First snow, first outfit.'],
    ['Kahve fincanımla takım.', 'It matches my coffee mug.'],
    ['Ütüsüz ama sıcacık.', 'Not ironed, but so warm.'],
    ['Sahilde kış yürüyüşü.', 'A winter walk by the sea.'],
    ['Kedi onayladı.', 'Approved by the cat.'],
    ['Otobüste iki kişi nereden aldığımı sordu.', 'Two people on the bus asked where I got it.'],
    ['Eldivenin teki kayıp, moral yerinde.', 'One glove missing, spirits high.'],
    ['Bahara kadar çıkarmam.', 'Not taking it off until spring.'],
  ],
  4: [
    ['Yapraklar düşer, renkler kalır.', 'Leaves fall, colours stay.'],
    ['Yağmurdan hemen sonra.', 'Right after the rain.'],
    ['Balkabağına selam.', 'A nod to the pumpkin.'],
    ['İçim ekim ayı.', 'October on the inside.'],
    ['Parkta beni bulamadılar.', "They couldn't find me in the park."],
    ['Nar, ayva ve ben.', 'Pomegranate, quince and me.'],
    ['Rüzgâr nereye, ben oraya.', 'Wherever the wind goes.'],
    ['Bir yaprak da benden.', 'Just another leaf.'],
    ['Okul yolundan kalma.', 'Like the way to school.'],
    ['Yılın son güneşli pazarı.', 'The last sunny Sunday of the year.'],
  ],
  5: [
    ["Toplantı 9'da, şıklık 8.30'da.", 'Meeting at nine, style at half past eight.'],
    ['Üstü resmî, altı rahat.', 'Formal above, comfy below.'],
    ['Serbest kıyafet gününü ciddiye aldım.', 'Casual Friday, taken seriously.'],
    ['Yaka kartım bile uyumlu.', 'Even my name badge matches.'],
    ['Kahve lekesi göstermez.', "Doesn't show coffee stains."],
    ['Terfi bekleyen gömlek.', 'This shirt is due a promotion.'],
    ['Sunum günü zırhım.', 'My armour for presentations.'],
    ['Mağazadan doğruca düğüne.', 'From the shop straight to a wedding.'],
  ],
};

export function openContests(world: World): void {
  // All dates are relative to the opening of the world, so each contest starts out in its intended
  // phase, whatever the date is.
  const now = world.openedAt;
  const { categories, topics, posts } = topicsOf(world);
  // The inner more is merged separately, after the outer spread, which would otherwise replace the
  // defaults as a whole. Values of a contest win: number 5 turns RateTimeType from ALL into END
  // and keeps CanVote.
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
        Specification: localized('<p>Her katılımcı bir kombin paylaşır.</p>', '<p>Everybody shares one outfit.</p>'),
        TopicMedias: [{ MediaUrl: `/pictures/outfits/${styles[id]}-topic.svg` }],
        RateTimeType: 'ALL',
        CanVote: true,
        ...more.more,
      },
    });

  categories.push({
    CategoryId: categoryId,
    Name: localized('Moda Haftası', 'Fashion Week'),
    ParentCategoryId: null,
    Ordinal: 1,
    kind: 'CHL',
  });
  const points = { PrizeType: 'SCR', PrizeMechanism: 'FIX', ScoreType: scoreTypes.points };
  // Level 1 has two prizes, the headphones and 500 points. Levels 2 and 3 get 250, and the last
  // prize has no MaxLevel, so it is open to everybody from level 4 on. All three contests share
  // this list.
  const TopicPrizes: TopicPrize[] = [
    { TopicPrizeId: 1, MinLevel: 1, MaxLevel: 1, PrizeType: 'RWD', Reward: rewardOf('headphones') },
    { TopicPrizeId: 2, MinLevel: 1, MaxLevel: 1, PrizeValue: 500, ...points },
    { TopicPrizeId: 3, MinLevel: 2, MaxLevel: 3, PrizeValue: 250, ...points },
    { TopicPrizeId: 4, MinLevel: 4, PrizeValue: 50, ...points },
  ];
  // In progress: open for outfits for 5 more days, and for votes for 7 days after that.
  add(
    3,
    localized('Kış Kombini', 'Winter Outfit'),
    localized('En sıcak kombinini paylaş.', 'Share your warmest outfit.'),
    {
      begin: now - 5 * day,
      end: now + 5 * day,
      completion: now + 12 * day,
      more: { CanChangeVote: true, CanShare: true, MaxFavouriteCount: 4, TopicPrizes },
    },
  );
  // Closed for new outfits, open for votes.
  add(
    5,
    localized('Ofis Şıklığı', 'Office Style'),
    localized('İşe giderken ne giyersin?', 'What do you wear to work?'),
    {
      begin: now - 20 * day,
      end: now - 2 * day,
      completion: now + 3 * day,
      more: { RateTimeType: 'END', CanChangeVote: false, CanShare: true, TopicPrizes },
    },
  );
  // Over for 30 days when the world opens, so the first settlement pays its prizes.
  add(
    4,
    localized('Sonbahar Renkleri', 'Autumn Colours'),
    localized('Yaprakların renkleri.', 'The colours of the leaves.'),
    {
      begin: now - 60 * day,
      end: now - 40 * day,
      completion: now - 30 * day,
      more: { CanChangeVote: false, CanShare: false, MaxFavouriteCount: 3, TopicPrizes },
    },
  );

  const { all } = world.people;
  // Has to put the outfits between the begin and end of their contest. They follow at intervals of
  // an hour, counted across all contests: the last winter outfit comes 29 hours after the first,
  // still almost three days ago.
  const daysAgo: Record<number, number> = { 3: 4, 4: 50, 5: 10 };
  // Keys that are whole numbers come in ascending order, so the contests follow each other as 3, 4
  // and 5.
  const entries = Object.entries(outfits).flatMap(([id, list]) =>
    list.map((words) => ({ topicId: Number(id), words })),
  );
  // The index runs on from one contest to the next, and picture names depend on it: winter-1 to
  // winter-30, autumn-31 to autumn-40, office-41 to office-48. A caption added in the middle
  // shifts all later pictures and authors. Authors start at the seventh user and wrap around at
  // the end of the list.
  entries.forEach(({ topicId, words }, i) => {
    addPost(world, {
      topicId,
      uid: all[(6 + i) % all.length]?.uid ?? 'u7',
      text: localized(...words),
      time: now - (daysAgo[topicId] ?? 0) * day + i * 3_600_000,
      media: [{ Ordinal: 1, MediaType: 'IMG', MediaUrl: `/pictures/outfits/${styles[topicId]}-${i + 1}.svg` }],
    });
  });

  // Users have given all, some or none of their votes. Squaring the random number makes some outfits more popular.
  const random = new SeededRandom('votes');
  for (const { id, kind, more } of topics) {
    if (kind !== 'CHL') continue;
    const rivals = posts.filter((post) => post.topicId === id);
    all.forEach(({ uid }, n) => {
      // With a limit of 4, users 0 to 4 make 0 to 4 attempts, and user 5 starts again at 0. Votes
      // are a set, so hitting the same outfit twice counts once and leaves the user with a vote to
      // spare.
      for (let left = n % (voteLimit(more) + 1); left > 0; left--) {
        // Multiplying by 7 and adding 3 spreads the favorites over the list, as squaring alone
        // would favor the first outfits. Among 30, a random 0.5 gives 7, then 52, and so outfit
        // 22. The numbers 30, 10 and 8 share no factor with 7, so each outfit can be reached. A
        // contest without outfits gives no valid index and no vote.
        rivals[(Math.floor(random.next() ** 2 * rivals.length) * 7 + 3) % rivals.length]?.votes.add(uid);
      }
    });
  }
}

/** Ranks the outfits by votes. Equal ones share a rank. */
export function rankingOf(world: World, { id }: TopicPlan): LeaderboardEntry[] {
  // Filtering makes a new array, so sorting does not disturb the stored posts. Outfits with
  // equally many votes keep their order.
  const rows = topicsOf(world)
    .posts.filter((post) => post.topicId === id)
    .sort((a, b) => b.votes.size - a.votes.size);
  // The different numbers of votes, highest first because the rows are sorted already. Votes of 9,
  // 9, 5 and 0 give 9, 5, 0 and thus the ranks 1, 1, 2 and -1: no rank is skipped after a tie.
  const counts = [...new Set(rows.map((post) => post.votes.size))];
  return rows.map(({ uid, votes: { size } }) => {
    // An outfit without votes stays in the list but has rank -1, which is below the lowest level
    // of any prize.
    const Rank = size ? counts.indexOf(size) + 1 : -1;
    const unit = { ValueInfoType: 'CNT', Abbreviation: 'FAV', MissionTaskName: localized('Oy', 'Votes') };
    return {
      Rank,
      EarnedRank: Rank,
      Party: partyOf(world, uid ?? ''),
      ValueInfos: [{ Id: 1, Value: size, EarnedValue: size, ...unit }],
    };
  });
}

/**
 * Holds the plans themselves, not their IDs, so a plan must stay the same object to be recognized
 * as paid.
 */
const settledOf = featureState(() => new Set<TopicPlan>());

/** Pays the prizes of contests in which the vote has ended. */
export function settleContests(world: World): void {
  const settled = settledOf(world);
  for (const topic of topicsOf(world).topics) {
    // A topic without a completion time is never due, as no time reaches Infinity.
    const { completion = Infinity, more } = topic;
    if (world.clock.now() < completion || settled.has(topic)) continue;
    // Marked before the payment, so an error while paying can't lead to a second payment on the
    // next call.
    settled.add(topic);
    // Dated to the end of the vote, even if the settlement happens much later.
    const entry = { kind: 'Manual', name: topic.name, time: completion } as const;
    payWinners(world, rankingOf(world, topic), more?.TopicPrizes ?? [], entry);
  }
}
