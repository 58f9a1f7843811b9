/*
 * Builds the forms that the server starts with: quizzes, surveys, live quizzes, daily questions
 * and past duels. `formsOf` appends them in a fixed order through local helpers, and the ids of
 * forms and questions come from counters, so inserting a form renumbers those after it. Times are
 * relative to the opening of the server, so the same forms are open, upcoming or over whenever it
 * starts. Duels come from `duelForm`, which derives their questions from the duel's id instead.
 */
import type { Form, FormGroup, FormLifeline, FormPrize } from '#/data/records';
import type { QuizPicture, SurveyPicture } from '../../drawings/subjects/forms';
import { SeededRandom } from '../../world/SeededRandom';
import { day, dayStart, hour } from '../../world/clock';
import { isNew, type People } from '../../world/people';
import { scoreTypes } from '../../world/scores';
import { localized } from '../../world/texts';
import { featureState } from '../../world/World';
import { rewardOf } from '../rewards/rewardSeeds';
import { type Ask, bank, type QuestionPlan, senses, survey } from './questionBank';

/**
 * The server's own description of a form, from which formRecord makes the record for the app.
 * Times are in milliseconds, question durations in seconds.
 */
export interface FormPlan {
  id: number;
  /**
   * Forms made by `add` have one of their own, while the past duels share duelPool.
   */
  definitionId: number;
  kind: string;
  groupId: number;
  name: string;
  summary: string;
  picture?: QuizPicture | SurveyPicture;
  begin: number;
  /**
   * The first moment at which the form is over, as formStatus tests now < end.
   */
  end: number;
  duration: number;
  /**
   * The number of attempts a user has. It also decides the status of seeded runs: with more than
   * one, a form played by everybody gets "CMP" instead of "FIN".
   */
  runs: number;
  /** "SQAO" hands out one question at a time. */
  mechanism?: string;
  questions: QuestionPlan[];
  lifelines: FormLifeline[];
  /** Questions with which a lifeline replaces others. */
  replacements?: QuestionPlan[];
  /** The app celebrates correct answers in a row. */
  hasCombo?: boolean;
  prizes: FormPrize[];
  minParty?: number;
  /** What it takes to pass. */
  rule?: Pick<Form, 'FormTheory' | 'TheoryType' | 'TheoryValue'>;
  terms?: string;
  /** Belongs to the weekly series, some of which are stations of the journey. */
  isWeekly?: boolean;
  /** Users who have played it before the start of the back end. */
  playedBy?: 'others' | 'everybody';
  /** Both players of a duel, the challenger first. */
  parties?: string[];
  /** Players join a duel by accepting it. */
  duel?: { isAccepted(): boolean; accept(uid: string): string | null };
  /** The player who left a duel, and so has lost it whatever the answers. */
  lostBy?: string;
}

/**
 * Daily questions and duels use group 0, which isn't listed here, so formRecord falls back to the
 * name General Knowledge for them.
 */
export const formGroups: (FormGroup & { kind: string })[] = [
  { FormGroupId: 82, Name: localized('Genel Kültür', 'General Knowledge'), Ordinal: 2, kind: 'QUIZ' },
  { FormGroupId: 81, Name: localized('Ürün Bilgisi', 'Product Knowledge'), Ordinal: 1, kind: 'QUIZ' },
  { FormGroupId: 83, Name: localized('Çalışan Görüşü', 'Your Opinion'), Ordinal: 1, kind: 'SRVY' },
  { FormGroupId: 86, Name: localized('Ürün Geliştirme', 'Product Development'), Ordinal: 2, kind: 'SRVY' },
  { FormGroupId: 84, Name: localized('Canlı Yarışma', 'Live Quiz'), Ordinal: 1, kind: 'REAL' },
  { FormGroupId: 85, Name: localized('Bölge Arenası', 'Regional Arena'), Ordinal: 2, kind: 'REAL' },
];

/**
 * Takes the place of points as the ScoreType of the prize in the certificate quiz.
 */
const certificate = { Name: 'Certificate', Abbreviation: '', Icon: 'certificate' };

/**
 * Counting Score once per use, the whole list comes to 5 + 5 + 10 + 2 × 5 = 30, exactly the
 * lifelineScore that a run may spend.
 */
const lifelines: FormLifeline[] = [
  { FormLifelineId: 1, LifelineType: 'FFC', Name: localized('Yarı yarıya', 'Fifty-fifty'), Score: 5, UseCount: 1 },
  { FormLifelineId: 2, LifelineType: 'DCA', Name: localized('Çift cevap', 'Second answer'), Score: 5, UseCount: 1 },
  { FormLifelineId: 3, LifelineType: 'SKQ', Name: localized('Soru atla', 'Skip a question'), Score: 10, UseCount: 1 },
  { FormLifelineId: 4, LifelineType: 'EXT', Name: localized('Ek süre', 'Extra time'), Score: 5, UseCount: 2 },
];

/** Used in turn, so that neighbors in the list look different. */
const weekly: [QuizPicture, summary: string][] = [
  ['tea', localized('Beş soru, bir çay molası.', 'Five questions, one tea break.')],
  ['books', localized('Geçen haftadan aklında ne kaldı?', 'What do you remember from last week?')],
  ['watch', localized('Üç dakikan var mı?', 'Got three minutes?')],
  ['idea', localized('Aklına ilk gelen çoğu zaman doğrudur.', 'Your first idea is often the right one.')],
  ['parcel', localized('Kutudan beş soru çıktı.', 'Five questions, fresh out of the box.')],
];

/**
 * Ids go on from 5, so that they stay distinct from the first list, although EXT occurs in both. A
 * form offering CNQ needs `replacements` to draw from.
 */
const otherLifelines: FormLifeline[] = [
  {
    FormLifelineId: 5,
    LifelineType: 'CNQ',
    Name: localized('Soru değiştir', 'Change the question'),
    Score: 5,
    UseCount: 1,
  },
  {
    FormLifelineId: 6,
    LifelineType: 'FRZ',
    Name: localized('Süreyi dondur', 'Freeze the time'),
    Score: 5,
    UseCount: 1,
  },
  { FormLifelineId: 7, LifelineType: 'EXT', Name: localized('Ek süre', 'Extra time'), Score: 5, UseCount: 1 },
];

/**
 * The order of the `add` calls below is part of the data, because it determines the ids.
 */
export const formsOf = featureState(({ openedAt: now, people }): FormPlan[] => {
  const forms: FormPlan[] = [];
  // One counter serves all calls of `ask`, so a bank question used in two forms gets two ids and
  // answers can't be mixed up. The first id given out is 5001.
  let questionId = 5000;
  // The order of the spread matters: a question's own duration beats the default, while the new id
  // beats whatever the question brings along.
  const ask = (list: Ask[], duration = 0): QuestionPlan[] =>
    list.map((one) => ({ duration, ...one, id: ++questionId }));
  // Wraps round at the end of the bank, so `from` may exceed its length.
  const five = (from: number) => Array.from({ length: 5 }, (_, i) => bank[(from + i) % bank.length] as Ask);
  // The arguments of `add` are evaluated before the push, so forms.length is still the index of
  // the form being built. In the second form, prizes of 10 and 50 get the ids 20 and 60. Two
  // prizes of one form need different values to have different ids.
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
    // Ids follow the position: the Orion quiz is 3001, the weekly quizzes are 3003 to 3030 and the
    // daily questions 3040 to 3099. New forms at the end leave the others unchanged. As `more` is
    // spread last, it can override any of the defaults below.
    const id = 3001 + forms.length;
    forms.push({
      id,
      definitionId: id + 40_000,
      kind,
      groupId,
      name,
      summary: localized('Bilgini sına, puan kazan.', 'Test your knowledge and earn points.'),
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

  const perCorrectAnswer = (value: number) => prize(value, null, null, 'MLQ');
  const inTurn = { mechanism: 'SQAO' };
  // Without `as const`, the picture would widen to string and no longer fit the picture types of
  // FormPlan.
  const live = { ...inTurn, picture: 'live' } as const;

  // This one has to stay first to keep the id 3001, which the switches of the feature use as their
  // example. Its prizes cover level 1, levels 2 to 3, and 4 upwards, where null leaves the range
  // open.
  add('QUIZ', 81, localized('Orion Ailesi', 'The Orion Family'), ask(five(0), 30), {
    picture: 'phone',
    ...inTurn,
    summary: localized("Orion 12'yi ne kadar tanıyorsun?", 'How well do you know the Orion 12?'),
    duration: 600,
    runs: 3,
    lifelines,
    terms: localized('Her soru için 30 saniyen var.', 'You have 30 seconds for each question.'),
    prizes: [
      { FormPrizeId: 1, PrizeType: 'RWD', MinLevel: 1, MaxLevel: 1, Reward: rewardOf('headphones') },
      prize(100, 2, 3),
      prize(20, 4, null),
    ],
    playedBy: 'others',
  });
  add('QUIZ', 81, localized('Aksesuar Ustası', 'Master of Accessories'), ask(five(3)), {
    picture: 'sound',
    summary: localized('Kılıf, kablo, kulaklık: usta kim?', "Cases, cables, headphones: who's the master?"),
    duration: 180,
    runs: 2,
    end: now + 2 * day + 5.5 * hour,
    rule: { FormTheory: 'WWS', TheoryType: 'CNT', TheoryValue: 3 },
    prizes: [perCorrectAnswer(10), prize(50, null, null)],
    playedBy: 'others',
  });
  for (let i = 0; i < 28; i++) {
    // The remainder stays within the list, so the empty fallback merely satisfies the type
    // checker. At opening all 28 quizzes are open: the first began 28 weeks ago and ends in 12,
    // the last began a week ago and ends in 39.
    const [picture, summary] = weekly[i % weekly.length] ?? [];
    add('QUIZ', 81, localized(`Haftalık Test ${i + 1}`, `Weekly Quiz ${i + 1}`), ask(five(i)), {
      picture,
      summary,
      // The first twelve are stations of the journey: a user who runs out of time there would be stuck.
      duration: i < 12 ? 3600 : 240,
      // Each of them stays open for forty weeks.
      begin: now - (28 - i) * 7 * day,
      end: now + (12 + i) * 7 * day,
      isWeekly: true,
      ...(i < 2 && { playedBy: 'others' }),
    });
  }
  // The replacement is bank question 2, outside the range 5 to 9 used by the form, so a user
  // doesn't meet the same question twice.
  add('QUIZ', 82, localized('Türkiye Turu', 'A Tour of Türkiye'), ask(bank.slice(5, 10), 20), {
    picture: 'tour',
    ...inTurn,
    summary: localized('Nehirler, göller ve biraz tarih.', 'Rivers, lakes and a bit of history.'),
    duration: 600,
    runs: 5,
    hasCombo: true,
    lifelines: otherLifelines,
    replacements: ask(bank.slice(2, 3), 20),
  });
  add('SRVY', 83, localized('Çalışan Memnuniyeti', 'Employee Satisfaction'), ask(survey), {
    picture: 'work',
    summary: localized('Görüşlerin bizim için önemli.', 'Your opinion matters to us.'),
    prizes: [],
  });
  // Copies the third survey question and changes its text, which leaves the original as it is for
  // the other surveys.
  const meals = {
    ...survey[2],
    text: localized('Yemeklere kaç yıldız verirsin?', 'How many stars do you give the food?'),
  };
  add('SRVY', 83, localized('Yemekhane Anketi', 'Canteen Survey'), ask([meals, survey[5]] as Ask[]), {
    picture: 'meal',
    summary: localized('Menüyü birlikte seçelim.', "Let's choose the menu together."),
    prizes: [],
  });
  // Begins at 20:00 on the next Friday. On a Monday, (5 - 1 + 7) % 7 gives 4 days; on a Friday the
  // remainder is 0, which || turns into 7, so the quiz is still ahead when the server opens.
  add('REAL', 84, localized('Cuma Akşamı Yarışması', 'Friday Night Quiz'), ask(five(5), 15), {
    ...live,
    begin: dayStart(now, (5 - new Date(now).getDay() + 7) % 7 || 7) + 20 * hour,
    minParty: 10,
    rule: { FormTheory: 'WWS', TheoryType: 'CNT', TheoryValue: 3 },
  });

  // Passing takes 4 of the 5 questions. The ScoreType must follow the spread, or the prize would
  // be paid in points.
  add('QUIZ', 82, localized('Satış Sertifikası', 'Sales Certificate'), ask(five(2)), {
    picture: 'certificate',
    duration: 300,
    runs: 3,
    terms: localized(
      'Sertifika için en az 4 doğru gerekir.',
      'You need at least 4 correct answers for the certificate.',
    ),
    rule: { FormTheory: 'WWS', TheoryType: 'CNT', TheoryValue: 4 },
    prizes: [{ ...prize(1, null, null), ScoreType: certificate }],
    playedBy: 'everybody',
  });
  // Over for two days when the server opens, so formStatus reports it as "CMP" from the start.
  add('QUIZ', 81, localized('Kış Kampanyası', 'Winter Campaign'), ask(five(1)), {
    picture: 'winter',
    duration: 240,
    begin: now - 30 * day,
    end: now - 2 * day,
    playedBy: 'everybody',
  });
  add('REAL', 84, localized('Öğle Arası Kapışması', 'Lunch Break Challenge'), ask(five(7), 15), {
    ...live,
    begin: dayStart(now, 5) + 12.5 * hour,
    rule: { FormTheory: 'WLS', TheoryType: 'CNT', TheoryValue: 2 },
  });
  // Lies wholly in the past, between 20:00 and 21:00 eight days ago. Seeded runs of live quizzes
  // start at `begin`, so they fall within that hour.
  add('REAL', 84, localized('Geçen Haftanın Yarışması', "Last Week's Quiz"), ask(five(4), 15), {
    ...live,
    begin: dayStart(now, -8) + 20 * hour,
    end: dayStart(now, -8) + 21 * hour,
    minParty: 10,
    playedBy: 'everybody',
  });
  add('REAL', 85, localized('Marmara Arenası', 'Marmara Arena'), ask(five(6), 15), {
    ...live,
    begin: now + 3 * day,
    minParty: 20,
  });
  // More days than tests and demos ever skip.
  for (let i = 0; i < 60; i++) {
    // Ends a second before the next one begins, so two daily questions are never open together.
    add('DLYQ', 0, localized('Günün Sorusu', 'Question of the Day'), ask([bank[(6 + i) % bank.length] as Ask]), {
      begin: dayStart(now, i),
      end: dayStart(now, i + 1) - 1000,
      prizes: [],
    });
  }
  const long = localized('Gözünü ve Kulağını Dört Aç, Sırayı Şaşırma', 'Eyes and Ears Open, Everything in Order');
  add('QUIZ', 82, long, ask(senses), { picture: 'senses', duration: 300, runs: 5 });
  add('SRVY', 83, localized('Taşınma Anketi', 'Office Move Survey'), ask(survey.slice(0, 3)), {
    picture: 'move',
    summary: localized('Yeni ofise nasıl gelirsin?', 'How will you get to the new office?'),
    begin: now - 40 * day,
    end: now - 10 * day,
    prizes: [],
    playedBy: 'everybody',
  });
  add('SRVY', 86, localized('Yeni Uygulama Fikirleri', 'Ideas for the Application'), ask(survey.slice(1, 4)), {
    picture: 'idea',
    summary: localized('Bir sonraki sürümde ne görmek istersin?', 'What would you like to see in the next version?'),
    prizes: [],
  });
  // Duels count from firstDuelId and not from their position here, so adding forms above doesn't
  // renumber them.
  return [...forms, ...pastDuels(people, now)];
});

/** The form definition of duels against a random rival. */
export const duelPool = 901;
/**
 * The 144 past duels take the ids 70001 to 70144.
 */
export const firstDuelId = 70_001;
/**
 * The scores that runsOf in forms.ts seeds for past duels are built on five questions, so this
 * number can't change alone.
 */
const duelQuestions = 5;

/** Returns duels of the past weeks. The first player of each has won. */
function pastDuels({ all }: People, now: number): FormPlan[] {
  // The seed is fixed, and the draws below are made in the order of keen player, rival and time.
  // Another draw in between would shift the duels that follow.
  const random = new SeededRandom('duels');
  // New users are left out here because runsOf gives them no runs, which would leave a past duel
  // with one player's result missing.
  const players = all.filter((person) => person.hasApp && !person.roles.length && !isNew(person));
  return Array.from({ length: 144 }, (_, i) => {
    // Some users play more duels than others.
    const keen = players[Math.floor(random.next() ** 1.4 * players.length)];
    const rival = random.pick(players.filter((person) => person !== keen));
    const parties = [keen?.uid ?? '', rival.uid];
    // Between 1 and 26 days ago. As a duel is open for ten minutes, these are all over.
    const time = now - (1 + random.next() * 25) * day;
    return { ...duelForm(firstDuelId + i, duelPool, parties, time), playedBy: 'everybody' as const };
  });
}

/** Returns the quiz that both players of a duel answer. */
export function duelForm(id: number, definitionId: number, parties: string[], now: number): FormPlan {
  // Duels with consecutive ids take consecutive blocks of the bank. With 12 questions in it, duel
  // 70001 would get the indexes 1 to 5 and duel 70002 the indexes 6 to 10. Question ids are
  // 7000100 to 7000104 for the former, far from those that `ask` gives out.
  const questions = Array.from({ length: duelQuestions }, (_, i) => ({
    ...(bank[(id * duelQuestions + i) % bank.length] as Ask),
    id: id * 100 + i,
    duration: 15,
  }));
  // Five questions of 15 seconds make 75, which fits into the duration of 120. The prize per
  // correct answer equals pointsPerAnswer in forms.ts, by which runs are actually paid.
  return {
    id,
    definitionId,
    kind: 'DUEL',
    groupId: 0,
    name: localized('Düello', 'Duel'),
    summary: '',
    begin: now,
    end: now + 10 * 60_000,
    duration: 120,
    runs: 1,
    mechanism: 'SQAO',
    questions,
    lifelines: [],
    prizes: [
      { FormPrizeId: id, PrizeType: 'SCR', PrizeMechanism: 'MLQ', PrizeValue: 10, ScoreType: scoreTypes.points },
    ],
    parties,
  };
}
