/*
 * Holds the fixed catalogue of badges, goods, vouchers and bonuses, with their groups and the
 * levels of users. The helpers badge and goods turn short bilingual entries into plans, and
 * rewardPlans offers these for lookups with ids that arrive as plain strings. rewardRecord then
 * maps a plan to the record that the API sends. Nothing here changes at run time: the stock that
 * falls with purchases lives in the Rewards state.
 */
import type { RewardDefinition, RewardGroup } from '#/data/records';
import { scoreInfo, scoreTypes } from '../../world/scores';
import { localized } from '../../world/texts';

/**
 * A reward in short form, before rewardRecord maps it to the API's field names. A missing stock
 * differs from 0: 'watch' has stock 0 and is sold out from the start, while 'coffee' has none set
 * and can't run out. Without a price, buy refuses the reward.
 */
export interface RewardPlan {
  name: string;
  /**
   * 'BDG' is a badge, 'GDS' goods, 'XPH' a voucher and 'CMN' a bonus. The store route lists 'GDS'
   * and 'XPH'.
   */
  type: 'BDG' | 'GDS' | 'CMN' | 'XPH';
  /**
   * Must be the RewardGroupId of an entry in groups, or rewardGroups counts the reward nowhere.
   */
  groupId: number;
  text: string;
  /** in points */
  price?: number;
  /** missing: unlimited */
  stock?: number;
  /** Only users at this level can buy it. */
  level?: number;
  /** Days on sale, from the start of the back end; missing: always. */
  soldFor?: number;
  /** The reward comes with a code for shops. Web shops also ask for a password. */
  code?: 'alone' | 'withPassword';
  /** days after the purchase; missing: forever */
  validFor?: number;
  /**
   * Goes into the record last, so a field here replaces the one that rewardRecord derives. Besides
   * that, buy reads MaxCount from it and bookGain reads ScoreInfos.
   */
  more?: Partial<RewardDefinition>;
}

/**
 * The seeding in rewardsOf skips this group. The badge entries in plans write 31 as a literal, so
 * both must change together.
 */
export const successGroup = 31;

/**
 * Ordinal starts at 1 for badges and again for bonuses, while goods and vouchers share one
 * sequence from 1 to 4.
 */
export const groups: RewardGroup[] = [
  { RewardGroupId: successGroup, Name: localized('Başarı', 'Success'), RewardUType: 'BDG', Ordinal: 1 },
  { RewardGroupId: 32, Name: localized('Ekip', 'Team'), RewardUType: 'BDG', Ordinal: 2 },
  { RewardGroupId: 41, Name: localized('Elektronik', 'Electronics'), RewardUType: 'GDS', Ordinal: 1 },
  { RewardGroupId: 42, Name: localized('Yaşam', 'Lifestyle'), RewardUType: 'GDS', Ordinal: 2 },
  { RewardGroupId: 43, Name: localized('Çekler', 'Vouchers'), RewardUType: 'XPH', Ordinal: 3 },
  { RewardGroupId: 44, Name: localized('Eğlence', 'Entertainment'), RewardUType: 'XPH', Ordinal: 4 },
  { RewardGroupId: 51, Name: localized('Primler', 'Bonuses'), RewardUType: 'CMN', Ordinal: 1 },
];

/** Users reach these levels with the points that they have earned. The ids name the pictures. */
export const levels = [
  ['bronze', localized('Bronz', 'Bronze')],
  ['silver', localized('Gümüş', 'Silver')],
  ['gold', localized('Altın', 'Gold')],
  ['platinum', localized('Platin', 'Platinum')],
] as const;

/** Points from one level to the next. */
export const levelStep = 3000;

/**
 * The order matters, because the pair is spread into the arguments of localized.
 */
type Names = [turkish: string, english: string];

/**
 * Sets 50 points as the first entry of ScoreInfos, which is where bookGain looks for the amount
 * when a user gets the badge.
 */
const badge = (groupId: number, name: Names, text: Names): RewardPlan => ({
  type: 'BDG',
  groupId,
  name: localized(...name),
  text: localized(...text),
  more: { ScoreInfos: [{ ...scoreInfo('points', 50), Ordinal: 1 }] },
});
/**
 * Spreads `more` last, so that it can replace the defaults: 'fuel' passes type 'XPH' and becomes a
 * voucher instead of 'GDS'. Fields of the final record, such as Specification, belong one level
 * deeper, in the plan's own `more`.
 */
const goods = (
  groupId: number,
  name: Names,
  text: Names,
  price: number,
  more: Partial<RewardPlan> = {},
): RewardPlan => ({
  type: 'GDS',
  groupId,
  name: localized(...name),
  text: localized(...text),
  price,
  ...more,
});

/** By id, which also names the picture. */
const plans = {
  bronze: badge(
    31,
    ['Bronz Rozet', 'Bronze Badge'],
    ['İlk adımı atanların rozeti.', 'For those who took the first step.'],
  ),
  silver: badge(
    31,
    ['Gümüş Rozet', 'Silver Badge'],
    ['Hedefini ikinci kez aşanların rozeti.', 'For beating the target twice.'],
  ),
  gold: badge(31, ['Altın Rozet', 'Gold Badge'], ['Sadece en iyiler için.', 'Only for the best.']),
  platinum: {
    ...badge(
      31,
      ['Platin Rozet', 'Platinum Badge'],
      ['En üst seviyeye çıkanların rozeti.', 'For reaching the highest level.'],
    ),
    level: 4,
  },
  cup: badge(32, ['Takım Kupası', 'Team Cup'], ['Ekibinle kazandığın kupa.', 'The cup that you won with your team.']),
  smile: badge(32, ['Güler Yüz', 'Bright Smile'], ['Müşterilerin seni seviyor.', 'Your customers love you.']),
  learner: badge(
    32,
    ['Hızlı Öğrenen', 'Fast Learner'],
    ['Bütün eğitimleri bir haftada bitirdin.', 'Every training course done in a week.'],
  ),
  phone: goods(
    41,
    ['Telefon', 'Phone'],
    [
      '<p>Son model <b>Orion 12</b>, iki yıl garantili.</p>',
      '<p>The latest <b>Orion 12</b> with two years of warranty.</p>',
    ],
    9000,
    {
      stock: 2,
      more: {
        Specification: localized(
          '<p>Teslimat on iş günü içinde yapılır.</p>',
          '<p>It is delivered within ten working days.</p>',
        ),
      },
    },
  ),
  tablet: goods(41, ['Tablet', 'Tablet'], ['10 inç ekranlı tablet.', 'A tablet with a 10-inch screen.'], 6500, {
    stock: 4,
  }),
  watch: goods(
    41,
    ['Saat', 'Watch'],
    ['Adımlarını sayan akıllı saat.', 'A smart watch that counts your steps.'],
    2400,
    { stock: 0 },
  ),
  headphones: goods(41, ['Kulaklık', 'Headphones'], ['Kablosuz kulaklık.', 'Wireless headphones.'], 800, { stock: 12 }),
  speaker: goods(
    41,
    ['Hoparlör', 'Speaker'],
    ['Son bir tane kaldı, müziği al götür.', 'Last one left: take your music with you.'],
    1100,
    { stock: 1 },
  ),
  coffee: goods(42, ['Kahve Çeki', 'Coffee Voucher'], ['Bir fincan kahve bizden.', 'A cup of coffee on us.'], 200, {
    code: 'alone',
    validFor: 180,
  }),
  cinema: goods(42, ['Sinema Bileti', 'Cinema Ticket'], ['İki kişilik sinema keyfi.', 'A film for two.'], 500, {
    stock: 30,
    code: 'alone',
    validFor: 90,
  }),
  giftCard: goods(
    42,
    ['Market Kartı', 'Gift Card'],
    ['100 TL değerinde alışveriş kartı.', 'Worth 100 TL in any shop.'],
    1000,
    {
      code: 'withPassword',
      more: { MaxCount: 0 },
    },
  ),
  dinner: goods(
    42,
    ['Şefin Masası', "Chef's Table"],
    ['Yalnızca Platin seviyesindekiler için akşam yemeği.', 'Dinner for Platinum members only.'],
    1150,
    { level: 4 },
  ),
  concert: goods(
    42,
    ['Konser Bileti', 'Concert Ticket'],
    ['Satışı bir hafta sürüyor.', 'On sale for one week.'],
    1150,
    { soldFor: 7, code: 'alone', validFor: 14 },
  ),
  holiday: goods(
    42,
    ['Tatil', 'Holiday'],
    [
      '<p>Hafta sonu iki kişilik tatil:</p>\n\n<ul>\n\t<li>İki gece</li>\n\t<li>Kahvaltı ve yol dahil</li>\n</ul>\n',
      '<p>A weekend for two:</p>\n\n<ul>\n\t<li>Two nights</li>\n\t<li>Breakfast and travel included</li>\n</ul>\n',
    ],
    20_000,
    { stock: 1 },
  ),
  bonus: {
    type: 'CMN',
    groupId: 51,
    name: localized('Prim', 'Bonus'),
    text: localized('Aylık satış primi.', 'The monthly sales bonus.'),
  },
  fuel: goods(43, ['Benzin Çeki', 'Fuel Voucher'], ['150 TL yakıt.', 'Fuel for 150 TL.'], 1500, {
    type: 'XPH',
    code: 'alone',
  }),
  groceries: goods(
    43,
    ['Alışveriş Çeki', 'Shopping Voucher'],
    [
      '<p><b>35 TL</b> değerinde, kasada ve internette geçer.</p>',
      '<p>Worth <b>35 TL</b>, in shops and on the web.</p>',
    ],
    350,
    {
      type: 'XPH',
      code: 'withPassword',
      validFor: 90,
      more: {
        Specification: localized(
          '<p>Çek tek seferde kullanılır, para üstü verilmez.</p>',
          '<p>The voucher is used in one go; no change is given.</p>',
        ),
      },
    },
  ),
  films: goods(
    44,
    ['Film Aboneliği', 'Film Subscription'],
    ['Bir ay boyunca sınırsız film.', 'As many films as you like for a month.'],
    450,
    { type: 'XPH', code: 'alone', validFor: 60, stock: 5 },
  ),
} satisfies Record<string, RewardPlan>;

/**
 * `satisfies` checks the plans without widening their keys, so this is a union of the exact ids
 * and a misspelt one fails to compile.
 */
export type RewardUId = keyof typeof plans;
/**
 * Keeps the order of plans, which is also the order of the store and of the turns that the seeding
 * takes. An unknown id gives undefined, so callers have to handle that.
 */
export const rewardPlans = new Map<string, RewardPlan>(Object.entries(plans));

export const rewardPicture = (uid: string) => `/pictures/rewards/${uid}.svg`;

/**
 * Leaves out RewardCosts when there is no price, and RemainingStock when the stock is undefined.
 * The stock test compares with undefined instead of testing for truth, so that 0 still reaches the
 * app as sold out.
 */
export function rewardRecord(uid: string, plan: RewardPlan): RewardDefinition {
  const cost = { RewardCostId: `${uid}-cost`, Score: plan.price, ScoreType: scoreTypes.points };
  return {
    RewardUId: uid,
    RewardUType: plan.type,
    Name: plan.name,
    Description: plan.text,
    ImageUrl: rewardPicture(uid),
    ...(plan.price ? { RewardCosts: [cost] } : {}),
    ...(plan.stock === undefined ? {} : { RemainingStock: plan.stock }),
    ...plan.more,
  };
}

/**
 * Shows the stock that the plan starts with, not what is left after purchases; rewardsOnSale gives
 * the live number.
 */
export const rewardOf = (uid: RewardUId): RewardDefinition => rewardRecord(uid, plans[uid]);
