import type { Form, FormGroup, FormLifeline, FormPrize, QuestionMedia } from '#/data/records';
import { day } from '../../world/clock';
import { scoreTypes } from '../../world/scores';
import { both } from '../../world/texts';
import { part } from '../../world/World';
import { rewardOf } from '../rewards/rewardSeeds';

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
  { FormGroupId: 81, Name: both('Ürün Bilgisi', 'Product Knowledge'), Ordinal: 1, kind: 'QUIZ' },
  { FormGroupId: 82, Name: both('Genel Kültür', 'General Knowledge'), Ordinal: 2, kind: 'QUIZ' },
  { FormGroupId: 83, Name: both('Çalışan Görüşü', "Employees' Views"), Ordinal: 1, kind: 'SRVY' },
  { FormGroupId: 84, Name: both('Canlı Yarışma', 'Live Quiz'), Ordinal: 1, kind: 'REAL' },
];

type Ask = Omit<QuestionPlan, 'id' | 'duration'> & { duration?: number };

const choice = (text: string, options: string[], right: number): Ask => ({
  kind: 'SCHO',
  text,
  options,
  right: [right],
});

const bank: Ask[] = [
  choice(
    both('Orion 12 kaç megapiksel kameraya sahiptir?', 'How many megapixels does the camera of the Orion 12 have?'),
    ['12', '48', '64', '108'],
    1,
  ),
  choice(
    both('Hangi kablo en hızlı şarjı sağlar?', 'Which cable charges fastest?'),
    ['USB-A', 'USB-C', 'Micro USB', 'Mini USB'],
    1,
  ),
  choice(both('İade süresi kaç gündür?', 'Within how many days can goods be returned?'), ['7', '14', '21', '30'], 1),
  choice(
    both('Ekran koruyucu satarken önce ne yapılır?', 'What comes first when you sell a screen protector?'),
    [
      both('Ekran silinir', 'Cleaning the screen'),
      both('Kutu atılır', 'Throwing the box away'),
      both('Fatura kesilir', 'Writing the invoice'),
      both('Telefon kapatılır', 'Switching the phone off'),
    ],
    0,
  ),
  choice(
    both('Hangisi bir mobil işletim sistemi değildir?', 'Which of these is no mobile operating system?'),
    ['Android', 'iOS', 'Linux Mint', 'KaiOS'],
    2,
  ),
  choice(
    both("Türkiye'nin en uzun nehri hangisidir?", 'Which is the longest river of Türkiye?'),
    ['Kızılırmak', 'Fırat', 'Sakarya', 'Dicle'],
    0,
  ),
  choice(
    both('Cumhuriyet hangi yıl ilan edildi?', 'In which year was the Turkish Republic proclaimed?'),
    ['1919', '1920', '1923', '1938'],
    2,
  ),
  choice(
    both('Van Gölü hangi bölgededir?', 'In which region does Lake Van lie?'),
    [both('Ege', 'Aegean'), 'Marmara', both('Karadeniz', 'Black Sea'), both('Doğu Anadolu', 'Eastern Anatolia')],
    3,
  ),
  choice(
    both("Ay'a ilk ayak basan kimdir?", 'Who was the first to walk on the Moon?'),
    ['Neil Armstrong', 'Yuri Gagarin', 'Buzz Aldrin', 'Alan Shepard'],
    0,
  ),
  choice(
    both('Suyun kimyasal formülü nedir?', 'What is the chemical formula of water?'),
    ['CO2', 'H2O', 'NaCl', 'O2'],
    1,
  ),
  {
    ...choice(
      both('Bu resimde hangi ürün var?', 'Which product is in this picture?'),
      [both('Telefon', 'Phone'), both('Saat', 'Watch'), 'Tablet', both('Kulaklık', 'Headphones')],
      1,
    ),
    media: { MediaType: 'IMG', MediaUrl: '/pictures/rewards/watch.svg' },
  },
  {
    kind: 'SCHO',
    text: both('Hangileri aksesuardır?', 'Which of these are accessories?'),
    options: [both('Kılıf', 'Case'), both('Şarj aleti', 'Charger'), both('Telefon', 'Phone'), 'Tablet'],
    right: [0, 1],
    isMultiple: true,
  },
];

const survey: Ask[] = [
  {
    kind: 'INFO',
    text: both(
      'Bu anket iki dakika sürer. Yanıtların gizlidir.',
      'This survey takes two minutes. Your answers are confidential.',
    ),
    options: [],
    right: null,
  },
  {
    kind: 'SCHO',
    text: both('Ekibinle çalışmaktan memnun musun?', 'Do you like working with your team?'),
    options: [both('Evet', 'Yes'), both('Hayır', 'No')],
    right: null,
    optionType: 'PLR',
  },
  {
    kind: 'RATE',
    text: both('Mağaza düzenine kaç yıldız verirsin?', "How many stars do you give the shop's layout?"),
    options: ['1', '2', '3', '4', '5'],
    right: null,
    optionType: 'STR',
    optionCount: 5,
  },
  {
    kind: 'SNPS',
    text: both('Bizi bir arkadaşına önerir misin?', 'Would you recommend us to a friend?'),
    options: Array.from({ length: 11 }, (_, i) => String(i)),
    right: null,
    optionCount: 11,
  },
  {
    kind: 'RANK',
    text: both('Senin için önem sırası nedir?', 'What matters most to you?'),
    options: [both('Ücret', 'Pay'), both('Ekip', 'Team'), both('Gelişim', 'Development'), both('Yakınlık', 'Distance')],
    right: null,
  },
  {
    kind: 'FTXT',
    text: both('Eklemek istediğin bir şey var mı?', 'Is there anything you would like to add?'),
    options: [],
    right: null,
  },
];

const lifelines: FormLifeline[] = [
  { FormLifelineId: 1, LifelineType: 'FFC', Name: both('Yarı yarıya', 'Fifty-fifty'), Score: 5, UseCount: 1 },
  { FormLifelineId: 2, LifelineType: 'DCA', Name: both('Çift cevap', 'Second answer'), Score: 5, UseCount: 1 },
  { FormLifelineId: 3, LifelineType: 'SKQ', Name: both('Soru atla', 'Skip a question'), Score: 10, UseCount: 1 },
  { FormLifelineId: 4, LifelineType: 'EXT', Name: both('Ek süre', 'Extra time'), Score: 5, UseCount: 2 },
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
      summary: both('Bilgini sına, puan kazan.', 'Test your knowledge, win points.'),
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

  add('QUIZ', 81, both('Orion Ailesi', 'The Orion Family'), ask(five(0), 30), {
    runs: 3,
    mechanism: 'SQAO',
    lifelines,
    terms: both('Her soru için 30 saniyen var.', 'You have 30 seconds for each question.'),
    prizes: [
      { FormPrizeId: 1, PrizeType: 'RWD', MinLevel: 1, MaxLevel: 1, Reward: rewardOf('headphones') },
      prize(100, 2, 3),
      prize(20, 4, null),
    ],
  });
  add('QUIZ', 81, both('Aksesuar Ustası', 'Master of Accessories'), ask(five(3)), { duration: 180, runs: 2 });
  for (let i = 0; i < 28; i++)
    add('QUIZ', 81, both(`Haftalık Bilgi ${i + 1}`, `Weekly Quiz ${i + 1}`), ask(five(i)), {
      duration: 240,
      begin: now - (i + 4) * day,
      isWeekly: true,
    });
  add('QUIZ', 82, both('Türkiye Turu', 'A Tour of Türkiye'), ask(bank.slice(5, 10), 20), {
    mechanism: 'SQAO',
    runs: 5,
  });
  add('SRVY', 83, both('Çalışan Memnuniyeti', 'Employee Satisfaction'), ask(survey), {
    summary: both('Görüşlerin bizim için önemli.', 'Your opinion matters to us.'),
    prizes: [],
  });
  add('SRVY', 83, both('Yemekhane Anketi', 'Canteen Survey'), ask([survey[2], survey[5]] as Ask[]), {
    summary: both('Menüyü birlikte seçelim.', 'Let us choose the menu together.'),
    prizes: [],
  });
  add('REAL', 84, both('Cuma Akşamı Yarışması', 'Friday Night Quiz'), ask(five(5), 15), {
    begin: now + 2 * day,
    minParty: 10,
    rule: { FormTheory: 'WWS', TheoryType: 'CNT', TheoryValue: 3 },
    mechanism: 'SQAO',
  });
  add('DLYQ', 0, both('Günün Sorusu', 'Question of the Day'), ask([bank[6] as Ask]), { end: now + 365 * day });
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
    name: both('Düello', 'Duel'),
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
