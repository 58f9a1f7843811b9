import type { Form, FormGroup, FormLifeline, FormPrize, QuestionMedia } from '#/data/records';
import { day } from '../../world/clock';
import { rewardOf } from '../rewards/rewardSeeds';
import { scoreTypes } from '../../world/scores';
import { part } from '../../world/World';

export interface QuestionPlan {
  id: number;
  kind: string;
  text: string;
  options: string[];
  /** positions of the right options; null: nothing to grade */
  right: number[] | null;
  isMultiple?: boolean;
  optionType?: string;
  /** seconds; 0: the form's clock applies */
  duration: number;
  media?: QuestionMedia;
  optionCount?: number;
}

export interface FormPlan {
  id: number;
  definitionId: number;
  kind: string;
  groupId: number;
  name: string;
  summary: string;
  begin: number;
  end: number;
  duration: number;
  runs: number;
  /** "SQAO" hands out one question at a time. */
  mechanism?: string;
  questions: QuestionPlan[];
  lifelines: FormLifeline[];
  prizes: FormPrize[];
  minParty?: number;
  /** What it takes to pass. */
  rule?: Pick<Form, 'FormTheory' | 'TheoryType' | 'TheoryValue'>;
  terms?: string;
  /** One of a series, which journeys lead through. */
  isWeekly?: boolean;
  /** The two of a duel, the one who asked for it first. */
  parties?: string[];
}

export const formGroups: (FormGroup & { kind: string })[] = [
  { FormGroupId: 81, Name: 'Ürün Bilgisi', Ordinal: 1, kind: 'QUIZ' },
  { FormGroupId: 82, Name: 'Genel Kültür', Ordinal: 2, kind: 'QUIZ' },
  { FormGroupId: 83, Name: 'Çalışan Görüşü', Ordinal: 1, kind: 'SRVY' },
  { FormGroupId: 84, Name: 'Canlı Yarışma', Ordinal: 1, kind: 'REAL' },
];

type Ask = Omit<QuestionPlan, 'id' | 'duration'> & { duration?: number };

const choice = (text: string, options: string[], right: number): Ask => ({
  kind: 'SCHO',
  text,
  options,
  right: [right],
});

const bank: Ask[] = [
  choice('Orion 12 kaç megapiksel kameraya sahiptir?', ['12', '48', '64', '108'], 1),
  choice('Hangi kablo en hızlı şarjı sağlar?', ['USB-A', 'USB-C', 'Micro USB', 'Mini USB'], 1),
  choice('İade süresi kaç gündür?', ['7', '14', '21', '30'], 1),
  choice(
    'Ekran koruyucu satarken önce ne yapılır?',
    ['Ekran silinir', 'Kutu atılır', 'Fatura kesilir', 'Telefon kapatılır'],
    0,
  ),
  choice('Hangisi bir mobil işletim sistemi değildir?', ['Android', 'iOS', 'Linux Mint', 'KaiOS'], 2),
  choice("Türkiye'nin en uzun nehri hangisidir?", ['Kızılırmak', 'Fırat', 'Sakarya', 'Dicle'], 0),
  choice('Cumhuriyet hangi yıl ilan edildi?', ['1919', '1920', '1923', '1938'], 2),
  choice('Van Gölü hangi bölgededir?', ['Ege', 'Marmara', 'Karadeniz', 'Doğu Anadolu'], 3),
  choice("Ay'a ilk ayak basan kimdir?", ['Neil Armstrong', 'Yuri Gagarin', 'Buzz Aldrin', 'Alan Shepard'], 0),
  choice('Suyun kimyasal formülü nedir?', ['CO2', 'H2O', 'NaCl', 'O2'], 1),
  {
    ...choice('Bu resimde hangi ürün var?', ['Telefon', 'Saat', 'Tablet', 'Kulaklık'], 1),
    media: { MediaType: 'IMG', MediaUrl: '/pictures/rewards/watch.svg' },
  },
  {
    kind: 'SCHO',
    text: 'Hangileri aksesuardır?',
    options: ['Kılıf', 'Şarj aleti', 'Telefon', 'Tablet'],
    right: [0, 1],
    isMultiple: true,
  },
];

const survey: Ask[] = [
  { kind: 'INFO', text: 'Bu anket iki dakika sürer. Yanıtların gizlidir.', options: [], right: null },
  {
    kind: 'SCHO',
    text: 'Ekibinle çalışmaktan memnun musun?',
    options: ['Evet', 'Hayır'],
    right: null,
    optionType: 'PLR',
  },
  {
    kind: 'RATE',
    text: 'Mağaza düzenine kaç yıldız verirsin?',
    options: ['1', '2', '3', '4', '5'],
    right: null,
    optionType: 'STR',
    optionCount: 5,
  },
  {
    kind: 'SNPS',
    text: 'Bizi bir arkadaşına önerir misin?',
    options: Array.from({ length: 11 }, (_, i) => String(i)),
    right: null,
    optionCount: 11,
  },
  {
    kind: 'RANK',
    text: 'Senin için önem sırası nedir?',
    options: ['Ücret', 'Ekip', 'Gelişim', 'Yakınlık'],
    right: null,
  },
  { kind: 'FTXT', text: 'Eklemek istediğin bir şey var mı?', options: [], right: null },
];

const lifelines: FormLifeline[] = [
  { FormLifelineId: 1, LifelineType: 'FFC', Name: 'Yarı yarıya', Score: 5, UseCount: 1 },
  { FormLifelineId: 2, LifelineType: 'DCA', Name: 'Çift cevap', Score: 5, UseCount: 1 },
  { FormLifelineId: 3, LifelineType: 'SKQ', Name: 'Soru atla', Score: 10, UseCount: 1 },
  { FormLifelineId: 4, LifelineType: 'EXT', Name: 'Ek süre', Score: 5, UseCount: 2 },
];

export const formsOf = part(({ openedAt: now }): FormPlan[] => {
  const forms: FormPlan[] = [];
  let questionId = 5000;
  const ask = (list: Ask[], duration = 0): QuestionPlan[] =>
    list.map((one) => ({ duration, ...one, id: ++questionId }));
  const five = (from: number) => Array.from({ length: 5 }, (_, i) => bank[(from + i) % bank.length] as Ask);
  const prize = (
    PrizeValue: number,
    MinLevel: number | null,
    MaxLevel: number | null,
    PrizeMechanism = 'FIX',
  ): FormPrize => ({
    FormPrizeId: forms.length * 10 + PrizeValue,
    PrizeType: 'SCR',
    PrizeMechanism,
    MinLevel,
    MaxLevel,
    PrizeValue,
    ScoreType: scoreTypes.points,
  });
  const add = (
    kind: string,
    groupId: number,
    name: string,
    questions: QuestionPlan[],
    more: Partial<FormPlan> = {},
  ) => {
    const id = 3001 + forms.length;
    forms.push({
      id,
      definitionId: id + 40_000,
      kind,
      groupId,
      name,
      summary: 'Bilgini sına, puan kazan.',
      begin: now - 3 * day,
      end: now + 20 * day,
      duration: 0,
      runs: 1,
      questions,
      lifelines: [],
      prizes: [prize(50, null, null)],
      ...more,
    });
  };

  add('QUIZ', 81, 'Orion Ailesi', ask(five(0), 30), {
    runs: 3,
    mechanism: 'SQAO',
    lifelines,
    terms: 'Her soru için 30 saniyen var.',
    prizes: [
      { FormPrizeId: 1, PrizeType: 'RWD', MinLevel: 1, MaxLevel: 1, Reward: rewardOf('headphones') },
      prize(100, 2, 3),
      prize(20, 4, null),
    ],
  });
  add('QUIZ', 81, 'Aksesuar Ustası', ask(five(3)), { duration: 180, runs: 2 });
  for (let i = 0; i < 28; i++)
    add('QUIZ', 81, `Haftalık Bilgi ${i + 1}`, ask(five(i)), {
      duration: 240,
      begin: now - (i + 4) * day,
      isWeekly: true,
    });
  add('QUIZ', 82, 'Türkiye Turu', ask(bank.slice(5, 10), 20), { mechanism: 'SQAO', runs: 5 });
  add('SRVY', 83, 'Çalışan Memnuniyeti', ask(survey), {
    summary: 'Görüşlerin bizim için önemli.',
    prizes: [],
  });
  add('SRVY', 83, 'Yemekhane Anketi', ask([survey[2], survey[5]] as Ask[]), {
    summary: 'Menüyü birlikte seçelim.',
    prizes: [],
  });
  add('REAL', 84, 'Cuma Akşamı Yarışması', ask(five(5), 15), {
    begin: now + 2 * day,
    minParty: 10,
    rule: { FormTheory: 'WWS', TheoryType: 'CNT', TheoryValue: 3 },
    mechanism: 'SQAO',
  });
  add('DLYQ', 0, 'Günün Sorusu', ask([bank[6] as Ask]), { end: now + 365 * day });
  return forms;
});

/** The questions of a duel between two people. */
export function duelForm(id: number, parties: string[], now: number): FormPlan {
  const questions = bank.slice(0, 5).map((one, i) => ({ ...one, id: id * 100 + i, duration: 15 }));
  return {
    id,
    definitionId: 902,
    kind: 'DUEL',
    groupId: 0,
    name: 'Düello',
    summary: '',
    begin: now,
    end: now + 10 * 60_000,
    duration: 90,
    runs: 1,
    mechanism: 'SQAO',
    questions,
    lifelines: [],
    prizes: [],
    parties,
  };
}
