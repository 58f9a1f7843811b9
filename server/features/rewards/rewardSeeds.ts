import type { RewardDefinition, RewardGroup } from '#/data/records';
import { scoreTypes } from '../../world/scores';
import { both } from '../../world/texts';

export interface RewardPlan {
  name: string;
  type: 'BDG' | 'GDS' | 'CMN' | 'XPH';
  groupId: number;
  text: string;
  /** in points */
  price?: number;
  /** absent: no limit */
  stock?: number;
  more?: Partial<RewardDefinition>;
}

export const groups: RewardGroup[] = [
  { RewardGroupId: 31, Name: both('Başarı', 'Success'), RewardUType: 'BDG', Ordinal: 1 },
  { RewardGroupId: 32, Name: both('Ekip', 'Team'), RewardUType: 'BDG', Ordinal: 2 },
  { RewardGroupId: 41, Name: both('Elektronik', 'Electronics'), RewardUType: 'GDS', Ordinal: 1 },
  { RewardGroupId: 42, Name: both('Yaşam', 'Life'), RewardUType: 'GDS', Ordinal: 2 },
  { RewardGroupId: 43, Name: both('Harcama Puanı', 'Spending Points'), RewardUType: 'XPH', Ordinal: 3 },
  { RewardGroupId: 51, Name: both('Primler', 'Bonuses'), RewardUType: 'CMN', Ordinal: 1 },
];

/** What people rise to with what they have earned; the ids name the pictures. */
export const levels = [
  ['bronze', both('Bronz', 'Bronze')],
  ['silver', both('Gümüş', 'Silver')],
  ['gold', both('Altın', 'Gold')],
  ['platinum', both('Platin', 'Platinum')],
] as const;

type Names = [turkish: string, english: string];

const badge = (groupId: number, name: Names, text: Names): RewardPlan => ({
  type: 'BDG',
  groupId,
  name: both(...name),
  text: both(...text),
  more: { ScoreInfos: [{ ...scoreTypes.points, ScoreTypeName: scoreTypes.points.Name, Value: 50, Ordinal: 1 }] },
});
const goods = (
  groupId: number,
  name: Names,
  text: Names,
  price: number,
  more: Partial<RewardPlan> = {},
): RewardPlan => ({
  type: 'GDS',
  groupId,
  name: both(...name),
  text: both(...text),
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
  cup: badge(32, ['Takım Kupası', 'Team Cup'], ['Ekibinle kazandığın kupa.', 'The cup that you won with your team.']),
  smile: badge(32, ['Güler Yüz', 'Bright Smile'], ['Müşterilerin seni seviyor.', 'Your customers love you.']),
  learner: badge(
    32,
    ['Hızlı Öğrenen', 'Fast Learner'],
    ['Bütün eğitimleri bir haftada bitirdin.', 'Every training done in a week.'],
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
        Specification: both(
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
  headphones: goods(41, ['Kulaklık', 'Headphones'], ['Kablosuz kulaklık.', 'Without a cable.'], 800, { stock: 12 }),
  coffee: goods(42, ['Kahve Çeki', 'Coffee Voucher'], ['Bir fincan kahve bizden.', 'A cup of coffee on us.'], 200),
  cinema: goods(42, ['Sinema Bileti', 'Cinema Ticket'], ['İki kişilik sinema keyfi.', 'A film for two.'], 500, {
    stock: 30,
  }),
  giftCard: goods(
    42,
    ['Market Kartı', 'Gift Card'],
    ['100 TL değerinde alışveriş kartı.', 'Worth 100 TL in any shop.'],
    1000,
    {
      more: { MaxCount: 0 },
    },
  ),
  holiday: goods(42, ['Tatil', 'Holiday'], ['Hafta sonu iki kişilik tatil.', 'A weekend for two.'], 20_000, {
    stock: 1,
  }),
  bonus: {
    type: 'CMN',
    groupId: 51,
    name: both('Prim', 'Bonus'),
    text: both('Aylık satış primi.', 'The monthly sales bonus.'),
  },
  fuel: goods(43, ['Benzin Çeki', 'Fuel Voucher'], ['250 TL yakıt.', 'Fuel for 250 TL.'], 1500, { type: 'XPH' }),
} satisfies Record<string, RewardPlan>;

export type RewardUId = keyof typeof plans;
export const rewardPlans = new Map<string, RewardPlan>(Object.entries(plans));

export const rewardPicture = (uid: string) => `/pictures/rewards/${uid}.svg`;

export function rewardRecord(uid: string, plan: RewardPlan): RewardDefinition {
  const cost = { RewardCostId: `${uid}-cost`, Score: plan.price, ScoreType: scoreTypes.points };
  return {
    RewardUId: uid,
    RewardUType: plan.type,
    RewardGroupId: plan.groupId,
    Name: plan.name,
    Description: plan.text,
    ImageUrl: rewardPicture(uid),
    ...(plan.price ? { RewardCosts: [cost] } : {}),
    ...(plan.stock === undefined ? {} : { RemainingStock: plan.stock }),
    ...plan.more,
  };
}

export const rewardOf = (uid: RewardUId): RewardDefinition => rewardRecord(uid, plans[uid]);
