/*
 * Builds a journey of three chapters with four stations each, and reports how far a person has
 * come. Stations are ordinary missions, so progress is read from the shared mission figures and
 * points from the quiz runs; nothing is stored for the journey itself. createJourney must run
 * after missions and forms exist, since it picks quizzes from the forms and adds its stations to
 * the missions.
 */
import type { Chapter, Mission, Story } from '#/data/records';
import type { World } from '.';
import { pointsIn } from './forms';
import { address } from './messages';
import { allTasks, missionRecord, type LevelPlan, type MissionPlan } from './missions';
import { rewardNamed } from './rewardSeeds';
import { scoreTypes } from './scores';

export interface ChapterPlan {
  id: number;
  name: string;
  text: string;
  /** in the order in which they open */
  missions: MissionPlan[];
}

const storyId = 1;

/** Stations of a journey are missions that a quiz completes. */
export function createJourney(world: Pick<World, 'missions' | 'forms' | 'people' | 'clock'>): ChapterPlan[] {
  const quizzes = world.forms.filter((form) => form.kind === 'QUIZ' && form.name.startsWith('Haftalık'));
  const now = world.clock.now();
  const names = [
    ['Başlangıç', 'Yola çıkıyoruz.'],
    ['Orman', 'Ağaçların arasında bilgi arıyoruz.'],
    ['Zirve', 'Son tırmanış.'],
  ] as const;
  return names.map(([name, text], at) => {
    const missions = Array.from({ length: 4 }, (_, i): MissionPlan => {
      // Steps of 10 leave room for the parts of a station. The third station of the second chapter
      // has at 1 and i 2, so its id is 900120, its level 900121, its task 900122 and, in a last
      // station, the prize would end in 3.
      const id = 900_000 + at * 100 + i * 10;
      // Takes the quizzes in turn across chapters: at 1 and i 2 give index 6. With fewer than
      // twelve quizzes, later stations have no form id and an empty task name.
      const quiz = quizzes[at * 4 + i];
      const behaviours = [
        { ItemType: 'FRM', ReferenceKey: id + 2, FormId: quiz?.id, FormDefinitionId: quiz?.definitionId },
      ];
      // One level with one task, to be done once. Only the fourth station, where i is 3, has a
      // prize.
      const level: LevelPlan = {
        id: id + 1,
        name: `Durak ${i + 1}`,
        description: 'Quizi tamamla.',
        kind: 'LTD',
        priority: 1,
        prizes:
          i === 3 ? [{ MissionPrizeId: id + 3, PrizeType: 'RWD', Reward: rewardNamed('Hızlı Öğrenen') }] : [],
        tasks: [
          {
            id: id + 2,
            name: quiz?.name ?? '',
            kind: 'CND',
            calcType: 'CNT',
            target: 1,
            unit: { CalcInfoType: 'CNT' },
            behaviours,
          },
        ],
      };
      // Begins a day before now and ends 90 days after it, so the stations are already open in a
      // new world.
      const plan: MissionPlan = {
        id,
        groupId: 0,
        kind: 'COM',
        name: `${name} ${i + 1}`,
        summary: text,
        description: `<p>${text}</p>`,
        begin: now - 864e5,
        end: now + 90 * 864e5,
        endsAs: 'FIN',
        mechanism: 'SEQ',
        ranks: 'USR',
        ordinal: i + 1,
        levels: [level],
        children: [],
        media: [{ MediaType: 'IMG', MediaUrl: `/pictures/missions/${id}.svg`, MediaAttribute: null }],
        players: world.people.all.map((person) => person.uid),
      };
      // Makes the station findable by its id like other missions. The chapter holds the same
      // object.
      world.missions.byId.set(id, plan);
      return plan;
    });
    return { id: at + 1, name, text, missions };
  });
}

/** What the quizzes of these stations have brought somebody. */
function pointsFrom(world: World, missions: MissionPlan[], uid: string): number {
  // Runs are stored by form and person, so each behaviour leads to one key. A quiz that the person
  // hasn't taken adds nothing.
  const forms = missions.flatMap(allTasks).flatMap((task) => task.behaviours ?? []);
  const runs = forms.flatMap(({ FormId }) => world.runs.get(`${FormId} ${uid}`) ?? []);
  return runs.reduce((sum, run) => sum + pointsIn(run), 0);
}

/**
 * A figure for the person on each task is enough; its amount isn't compared with the target. A
 * task without any figures counts as not done.
 */
const isDone = (world: World, plan: MissionPlan, uid: string) =>
  plan.levels.every((level) => level.tasks.every((task) => world.missions.figures.get(task.id)?.has(uid)));

export function stories(theme: string, base: string): Story[] {
  const pages =
    theme === 'journey'
      ? [
          ['Hoş geldin', 'Bilgi yolculuğuna hazır mısın?'],
          ['Duraklar', 'Her durakta bir quiz var.'],
          ['Ödüller', 'Bölümü bitir, rozeti kap.'],
        ]
      : [['Bilgi Yolculuğu', 'Üç bölüm, on iki durak.']];
  // The journey theme gets ids 100 to 102, so they don't clash with the single story, whose id the
  // chapters refer to.
  return pages.map(([Name = '', Description = ''], i) => ({
    StoryId: theme === 'journey' ? i + 100 : storyId,
    Name,
    Description,
    MediaUrl: address(`/pictures/stories/${theme}-${i}.svg`, base) ?? '',
  }));
}

export function chapterRecord(world: World, chapter: ChapterPlan, uid: string, base: string): Chapter {
  // The chapter is complete only when all its stations are done: 3 of 4 still gives WTG.
  const done = chapter.missions.filter((plan) => isDone(world, plan, uid)).length;
  const points = pointsFrom(world, chapter.missions, uid);
  return {
    ChapterId: chapter.id,
    StoryId: storyId,
    Name: chapter.name,
    Description: chapter.text,
    Status: done === chapter.missions.length ? 'CMP' : 'WTG',
    MediaType: 'IMG',
    MediaUrl: address(`/pictures/stories/chapter-${chapter.id}.svg`, base) ?? '',
    CompletedTask: done,
    TotalTask: chapter.missions.length,
    EarnedScores: [
      { Id: 1, ...scoreTypes.points, Value: points, EarnedValue: points, ValueInfoType: 'SCR' },
    ],
  };
}

/** The last station comes first, as the map is climbed from below. One that is still closed has no standing. */
export function chapterMissions(world: World, chapter: ChapterPlan, uid: string): Mission[] {
  // The first station that isn't done is the open one. If all are done this is -1, and then none
  // is closed.
  const next = chapter.missions.findIndex((plan) => !isDone(world, plan, uid));
  return chapter.missions
    .map((plan, i) => {
      // With only the first station done, next is 1, so stations 2 and 3 lose their Stat.
      // Reversing has to come after this, because the comparison relies on the order in which they
      // open.
      const record = missionRecord(world, plan, uid, ['Nodes', 'Behaviours']);
      return next >= 0 && i > next ? { ...record, Stat: null } : record;
    })
    .reverse();
}
