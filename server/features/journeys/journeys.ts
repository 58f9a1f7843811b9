import type { Chapter, Mission, MissionMedia, Story } from '#/data/records';
import type { MessagePicture } from '../../drawings/subjects/messages';
import { scoreValues } from '../../world/scores';
import { localized } from '../../world/texts';
import { featureState, type World } from '../../world/World';
import { address } from '../messages/messages';
import { missionMaker } from '../missions/maker';
import { missionsOf } from '../missions/missionSeeds';
import { addFigure, allTasks, type MissionPlan } from '../missions/plans';
import { missionRecord } from '../missions/records';
import { pointsIn, runsOf } from '../quizzes/forms';
import { formsOf, type FormPlan } from '../quizzes/formSeeds';

export interface ChapterPlan {
  id: number;
  name: string;
  text: string;
  /** in the order in which they open */
  missions: MissionPlan[];
}

const storyId = 1;

const badges = ['learner', 'silver', 'gold'] as const;

/** Returns a station's part of the map. In the forest, it also has a camp, with one picture for each mission status. */
function mapPictures(chapter: number, station: number): MissionMedia[] {
  const piece = `stations/${chapter}-${station}`;
  const pictures = chapter === 1 ? [piece, 'camps/CON', 'camps/WTG', 'camps/FIN'] : [piece];
  return pictures.map((picture, i) => ({
    MediaUrl: `/pictures/${picture}.svg`,
    MediaType: 'IMG',
    MediaAttribute: i ? picture.slice(-3) : 'Background',
  }));
}

/** Each station is a mission that a quiz completes, except the first one, which all users have already completed. */
export const journeyOf = featureState((world): ChapterPlan[] => {
  const { task, level, reward, score, mission } = missionMaker(world, 900_000);
  const quizzes = formsOf(world).filter((form) => form.isWeekly);
  const players = world.people.all.map((person) => person.uid);
  const station = (name: string, text: string, chapter: number, i: number, quiz: FormPlan): MissionPlan => {
    const step = task(quiz.name, 1, { kind: 'CND' });
    step.behaviours = [
      { ItemType: 'FRM', ReferenceKey: step.id, FormId: quiz.id, FormDefinitionId: quiz.definitionId },
    ];
    const badge = badges[chapter];
    const prizes = badge && i === 3 ? [reward(badge, null, null)] : [];
    return mission(`${name} ${i + 1}`, 0, [-1, 90], {
      summary: text,
      description: `<p>${text}</p>`,
      mechanism: 'SEQ',
      ordinal: i + 2,
      levels: [
        level(
          localized(`Durak ${i + 1}`, `Station ${i + 1}`),
          localized('Testi tamamla.', 'Finish the quiz.'),
          [step],
          {
            prizes,
          },
        ),
      ],
      players,
      media: mapPictures(chapter, i + 1),
    });
  };

  const warmUp = (): MissionPlan => {
    const greet = task(localized('Ekibinle tanış', 'Meet your team'), 3);
    greet.behaviours = [{ ItemType: 'ACT', ReferenceKey: greet.id }];
    const half = (name: string, prize: number) =>
      level(name, localized('Üç kişiyle konuş.', 'Talk to three people.'), [task(name, 3)], {
        kind: 'PRT',
        prizes: [score(prize, 1, 3), score(prize / 2, 4, null)],
      });
    const text = localized('Yola çıkmadan önce ekibinle tanış.', 'Meet your team before you set off.');
    return mission(localized('Isınma Turu', 'Warm-up'), 0, [-1, 90], {
      summary: text,
      description: `<p>${text}</p>`,
      mechanism: 'SEQ',
      ordinal: 1,
      levels: [
        level(localized('Tanışma', 'Introductions'), text, [greet], {
          prizes: [],
          partitions: [half(localized('Mağaza', 'The shop'), 40), half(localized('Merkez', 'The office'), 20)],
        }),
      ],
      players,
      media: mapPictures(0, 0),
    });
  };

  const chapters = [
    [localized('Başlangıç', 'The Start'), localized('Yola çıkıyoruz.', 'We set off.')],
    [
      localized('Orman', 'The Forest'),
      localized('Ağaçların arasında bilgi arıyoruz.', 'We look for knowledge among the trees.'),
    ],
    [localized('Zirve', 'The Summit'), localized('Son tırmanış.', 'The last climb.')],
  ] as const;
  const missions = missionsOf(world);
  const plans = chapters.map(([name, text], at) => {
    const stations = quizzes.slice(at * 4, at * 4 + 4).map((quiz, i) => station(name, text, at, i, quiz));
    return { id: at + 1, name, text, missions: at ? stations : [warmUp(), ...stations] };
  });
  for (const plan of plans.flatMap((chapter) => chapter.missions)) missions.byId.set(plan.id, plan);
  for (const step of plans[0]?.missions[0] ? allTasks(plans[0].missions[0]) : []) {
    players.forEach((uid, i) => addFigure(missions, step.id, uid, { earned: 3 + ((i * 5 + step.id) % 7) }));
  }
  return plans;
});

/** Returns the user's points from the quizzes of these missions. */
function pointsFrom(world: World, missions: MissionPlan[], uid: string): number {
  const forms = missions.flatMap(allTasks).flatMap((task) => task.behaviours ?? []);
  const runs = forms.flatMap(({ FormId }) => runsOf(world).get(`${FormId} ${uid}`) ?? []);
  return runs.reduce((sum, run) => sum + pointsIn(run), 0);
}

const isDone = (world: World, plan: MissionPlan, uid: string) =>
  plan.levels.every((level) => level.tasks.every((task) => missionsOf(world).figures.get(task.id)?.has(uid)));

const welcome: MessagePicture[] = ['compass', 'signpost', 'cup'];

export function stories(theme: string, base: string): Story[] {
  const pages =
    theme === 'journey'
      ? [
          [
            localized('Hoş geldin', 'Welcome'),
            localized('Bilgi yolculuğuna hazır mısın?', 'Ready for a journey of knowledge?'),
          ],
          [
            localized('Duraklar', 'Stations'),
            localized('Her durakta bir test var.', 'There is a quiz at every station.'),
          ],
          [
            localized('Ödüller', 'Rewards'),
            localized('Bölümü bitir, rozeti kap.', 'Finish the chapter, take the badge.'),
          ],
        ]
      : [
          [
            localized('Bilgi Yolculuğu', 'Journey of Knowledge'),
            localized('Üç bölüm, on üç durak.', 'Three chapters, thirteen stations.'),
          ],
        ];
  return pages.map(([Name = '', Description = ''], i) => ({
    StoryId: theme === 'journey' ? i + 100 : storyId,
    Name,
    Description,
    MediaUrl: address(`/pictures/welcome/${welcome[i]}.svg`, base) ?? '',
  }));
}

export function chapterRecord(world: World, chapter: ChapterPlan, uid: string, base: string): Chapter {
  const done = chapter.missions.filter((plan) => isDone(world, plan, uid)).length;
  const points = pointsFrom(world, chapter.missions, uid);
  return {
    ChapterId: chapter.id,
    StoryId: storyId,
    Name: chapter.name,
    Description: chapter.text,
    Status: done === chapter.missions.length ? 'CMP' : 'WTG',
    MediaType: 'IMG',
    MediaUrl: address(`/pictures/chapters/${chapter.id - 1}.svg`, base) ?? '',
    CompletedTask: done,
    TotalTask: chapter.missions.length,
    EarnedScores: scoreValues(points),
  };
}

/** Returns the last station first, because the map starts at the bottom. Locked stations have no `Stat`. */
export function chapterMissions(world: World, chapter: ChapterPlan, uid: string): Mission[] {
  const next = chapter.missions.findIndex((plan) => !isDone(world, plan, uid));
  return chapter.missions
    .map((plan, i) => {
      const record = missionRecord(world, plan, uid, ['Nodes', 'Behaviours']);
      return next >= 0 && i > next ? { ...record, Stat: null } : record;
    })
    .reverse();
}
