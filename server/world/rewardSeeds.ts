/*
 * Keeps the fixed list of rewards and turns its entries into the records that responses carry. An
 * entry has no id of its own: its place in the list gives it one, and the stock counts and the
 * holdings in rewards.ts refer to rewards by that id. The records are built anew on every call, so
 * they show the planned stock and not what is left after purchases.
 */
import type { RewardDefinition } from '#/data/records';
import { scoreTypes } from './scores';

interface RewardPlan {
  name: string;
  type: 'BDG' | 'GDS' | 'CMN' | 'XPH';
  groupId: number;
  text: string;
  /** in points */
  price?: number;
  /**
   * Absent means no limit, while 0 means sold out, as for "Saat".
   */
  stock?: number;
  /**
   * Fields that go into the record last and so win over the derived ones. `buy` also reads
   * `MaxCount` from here.
   */
  more?: Partial<RewardDefinition>;
}

/**
 * The order matters: an entry put in the middle changes the ids of all entries after it. Add new
 * ones at the end.
 */
export const rewardPlans: RewardPlan[] = [
  { name: 'Bronz Rozet', type: 'BDG', groupId: 31, text: 'İlk adımı atanların rozeti.' },
  { name: 'Gümüş Rozet', type: 'BDG', groupId: 31, text: 'Hedefini ikinci kez aşanların rozeti.' },
  { name: 'Altın Rozet', type: 'BDG', groupId: 31, text: 'Sadece en iyiler için.' },
  { name: 'Takım Kupası', type: 'BDG', groupId: 32, text: 'Ekibinle kazandığın kupa.' },
  { name: 'Güler Yüz', type: 'BDG', groupId: 32, text: 'Müşterilerin seni seviyor.' },
  { name: 'Hızlı Öğrenen', type: 'BDG', groupId: 32, text: 'Bütün eğitimleri bir haftada bitirdin.' },
  {
    name: 'Telefon',
    type: 'GDS',
    groupId: 41,
    text: '<p>Son model <b>Orion 12</b>, iki yıl garantili.</p>',
    price: 9000,
    stock: 2,
    more: { Specification: '<p>Teslimat on iş günü içinde yapılır.</p>' },
  },
  { name: 'Tablet', type: 'GDS', groupId: 41, text: '10 inç ekranlı tablet.', price: 6500, stock: 4 },
  { name: 'Saat', type: 'GDS', groupId: 41, text: 'Adımlarını sayan akıllı saat.', price: 2400, stock: 0 },
  { name: 'Kulaklık', type: 'GDS', groupId: 41, text: 'Kablosuz kulaklık.', price: 800, stock: 12 },
  { name: 'Kahve Çeki', type: 'GDS', groupId: 42, text: 'Bir fincan kahve bizden.', price: 200 },
  {
    name: 'Sinema Bileti',
    type: 'GDS',
    groupId: 42,
    text: 'İki kişilik sinema keyfi.',
    price: 500,
    stock: 30,
  },
  {
    name: 'Market Kartı',
    type: 'GDS',
    groupId: 42,
    text: '100 TL değerinde alışveriş kartı.',
    price: 1000,
    more: { MaxCount: 0 },
  },
  { name: 'Tatil', type: 'GDS', groupId: 42, text: 'Hafta sonu iki kişilik tatil.', price: 20000, stock: 1 },
  { name: 'Prim', type: 'CMN', groupId: 51, text: 'Aylık satış primi.' },
  { name: 'Benzin Çeki', type: 'XPH', groupId: 43, text: '250 TL yakıt.', price: 1500 },
];

/**
 * Counts from 1, so "Bronz Rozet" is "r1" and "Telefon", at index 6, is "r7". The search compares
 * objects, so pass the entry itself: a copy isn't found and gives "r0".
 */
export function rewardUId(plan: RewardPlan): string {
  return `r${rewardPlans.indexOf(plan) + 1}`;
}

export function rewardRecord(plan: RewardPlan): RewardDefinition {
  // Optional parts are spread in, so that a missing price or stock leaves the field out instead of
  // sending undefined. The stock is compared with undefined because 0 must be sent; a price of 0
  // would count as no price.
  return {
    RewardUId: rewardUId(plan),
    RewardUType: plan.type,
    RewardGroupId: plan.groupId,
    Name: plan.name,
    Description: plan.text,
    ImageUrl: `/pictures/rewards/${encodeURIComponent(plan.name)}.svg`,
    ...(plan.price
      ? {
          RewardCosts: [
            {
              RewardCostId: rewardPlans.indexOf(plan) + 900,
              Score: plan.price,
              ScoreType: scoreTypes.points,
            },
          ],
        }
      : {}),
    ...(plan.stock === undefined ? {} : { RemainingStock: plan.stock }),
    ...(plan.type === 'BDG'
      ? { ScoreInfos: [{ ...scoreTypes.points, ScoreTypeName: 'Puan', Value: 50, Ordinal: 1 }] }
      : {}),
    ...plan.more,
  };
}

/**
 * Finds a reward by its exact name and throws for an unknown one, so a misspelt name shows up at
 * once.
 */
export function rewardNamed(name: string): RewardDefinition {
  const plan = rewardPlans.find((candidate) => candidate.name === name);
  if (!plan) throw new Error(`No reward is called ${name}`);
  return rewardRecord(plan);
}
