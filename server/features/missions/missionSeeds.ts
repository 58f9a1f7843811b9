import type { CalcInfo } from '#/data/records';
import { Chance } from '../../world/chance';
import {
  addFigure,
  allTasks,
  tasksOfLevel,
  type MissionPlan,
  type Missions,
  type TaskPlan,
} from './plans';
import { part } from '../../world/World';
import type { People } from '../../world/people';
import { groups, lira, missionMaker, percent, pieces, points } from './maker';

/** Some are made by hand, the rest is a long past that people can scroll through. */
export const missionsOf = part(({ people, openedAt }): Missions => {
  const missions: Missions = {
    groups: [],
    all: [],
    byId: new Map(),
    byParam: new Map(),
    figures: new Map(),
    lastItemTime: openedAt - 3 * 60 * 60_000,
    rankings: new Map(),
  };
  seedMissions(missions, people, openedAt);
  return missions;
});

function seedMissions(missions: Missions, people: People, now: number): void {
  missions.groups = [
    { MissionGroupId: groups.sales, Name: 'Satış', Ordinal: 1, kind: 'COM' },
    { MissionGroupId: groups.training, Name: 'Eğitim', Ordinal: 5, kind: 'COM' },
    { MissionGroupId: groups.field, Name: 'Saha', Ordinal: 3, kind: 'COM' },
    { MissionGroupId: groups.goals, Name: 'Kişisel Hedefler', Ordinal: 2, kind: 'IND' },
    { MissionGroupId: groups.habits, Name: 'Alışkanlıklar', Ordinal: 1, kind: 'IND' },
  ];
  const chance = new Chance('missions');
  const { everybody, task, level, score, reward, mission } = missionMaker({ people, openedAt: now }, 100);
  const add = (plan: MissionPlan, play: Play = {}) => {
    missions.all.push(plan);
    for (const one of [plan, ...plan.children]) {
      missions.byId.set(one.id, one);
      fill(missions, chance, one, play);
    }
    return plan;
  };

  // Training: the group that opens first.
  const twoAndAHalf = 2 + 5 / 24 + 30.5 / 1440;
  add(
    mission('Takımlar Yarışıyor', groups.training, [-12, twoAndAHalf], {
      ranks: 'GRT',
      source: 'GRT',
      mechanism: 'LTS',
      summary: 'En çok eğitim tamamlayan ekip kupayı alır.',
      terms:
        '<h1>Katılım koşulları</h1><p>Bütün ekipler katılır. Eşitlikte <b>son işlem zamanı</b> belirler.</p>',
      levels: [
        level(
          'Ekip Kupası',
          'Ekibinle birlikte eğitimleri tamamla.',
          [task('Tamamlanan eğitim', 120, { kind: 'LTS', activityUId: 'a5' })],
          {
            kind: 'LTS',
            prizes: [
              reward('cup', 1, 1, { MinSubLevel: 1, MaxSubLevel: 3 }),
              score(500, 1, 1, { MinSubLevel: 1, MaxSubLevel: 3 }),
              score(250, 2, 3),
              score(50, 4, null),
            ],
          },
        ),
      ],
    }),
    { around: 15 },
  );
  add(
    mission('İlk Gün', groups.training, [0, 20], {
      summary: 'Herkes aynı çizgiden başlıyor.',
      levels: [
        level('Başlangıç', 'İlk modülü bitir.', [task('Modül', 5, { activityUId: 'a5' })], {
          prizes: [score(100, null, null)],
        }),
      ],
      players: ['u1', 'u7', 'u8', 'u9', 'u10'],
    }),
    { allEqual: 1 },
  );
  const journey = mission('Ürün Uzmanı', groups.training, [-30, 45], {
    mechanism: 'SEQ',
    summary: 'Üç seviyede ürün uzmanı ol.',
    description:
      '<p>Her seviye bir öncekinden zor. <b>Çırak</b> olarak başla, <i>usta</i> olarak bitir.</p><ul><li>Eğitimleri tamamla</li>' +
      '<li>Öğrendiğini satışta kullan</li><li>Arkadaşlarına anlat</li></ul><p>Seviyeler sırayla açılır ve kazandığın puanlar sende kalır.</p>',
    terms: '<p>Puanlar her ayın ilk iş günü hesabına geçer.</p>',
    levels: [
      level('Usta', 'Son seviye: gerçek bir uzman.', [task('Danışmanlık', 30, { activityUId: 'a4' })], {
        priority: 3,
        prizes: [reward('gold', null, null)],
      }),
      level(
        'Çırak',
        'İlk adımlar.',
        [task('Eğitim', 3, { activityUId: 'a5' }), task('Satış', 10, { activityUId: 'a1' })],
        { priority: 1, prizes: [score(100, null, null)] },
      ),
      level('Ön koşul', 'Tanıtım videosunu izle.', [task('Video', 1, { kind: 'CND' })], {
        kind: 'PER',
        priority: 0,
        prizes: null,
      }),
      level('Kalfa', 'Elin alışıyor.', [task('Satış', 60, { activityUId: 'a1' })], {
        priority: 2,
        prizes: [],
        partitions: [
          level('Telefon', 'Telefon satışları.', [task('Telefon satışı', 40, { activityUId: 'a1' })], {
            kind: 'PRT',
            prizes: [score(150, null, null)],
          }),
          level('Aksesuar', 'Aksesuar satışları.', [task('Aksesuar satışı', 80, { activityUId: 'a3' })], {
            kind: 'PRT',
            prizes: [reward('headphones', 1, 3), score(75, 4, 10)],
          }),
        ],
      }),
    ],
  });
  add(journey, { height: 1.6 });

  // Sales: rankings, sub-missions, partitions beside prizes of their own, a secret prize ladder.
  const race = mission('Telefon Yarışı', groups.sales, [-15, 9], {
    summary: 'En çok telefon satan kazanır.',
    mechanism: 'LTD',
    media: [
      { MediaUrl: '/pictures/missions/phone-race.svg', MediaType: 'IMG', MediaAttribute: null },
      { MediaUrl: '/pictures/missions/phone-stage.svg', MediaType: 'IMG', MediaAttribute: null },
      { MediaUrl: '/pictures/brands/orion.svg', MediaType: 'IMG', MediaAttribute: 'BRAND' },
      { MediaUrl: '/pictures/rewards/phone.svg', MediaType: 'IMG', MediaAttribute: 'REWARD' },
    ],
    levels: [
      level(
        'Genel Sıralama',
        'Sattığın her telefon bir adım.',
        [task('Telefon satışı', 100, { activityUId: 'a1' })],
        {
          prizes: [
            reward('phone', 1, 1),
            reward('tablet', 2, 2),
            reward('watch', 3, 3),
            score(300, 4, 10, { PrizeMechanism: 'VAR', Interval: 20 }),
            score(20, 11, null),
          ],
          partitions: [
            level('Orion', 'Orion marka telefonlar.', [task('Orion satışı', 50, { activityUId: 'a1' })], {
              kind: 'PRT',
              prizes: [score(120, 1, 5)],
            }),
            level('Lyra', 'Lyra marka telefonlar.', [task('Lyra satışı', 50, { activityUId: 'a2' })], {
              kind: 'PRT',
              prizes: [score(90, 1, 5)],
            }),
          ],
        },
      ),
      level('Final', 'İlk turdan sonra tek grup kalır.', [], {
        priority: 2,
        prizes: [],
        partitions: [
          level('Final Grubu', 'Final satışları.', [task('Final satışı', 30, { activityUId: 'a1' })], {
            kind: 'PRT',
            prizes: [reward('holiday', 1, 1)],
          }),
        ],
      }),
    ],
    players: ['u1', ...everybody.filter((uid) => uid !== 'u1').slice(4, 15)],
  });
  add(race, { place: 7 });

  const sub = (name: string, activityUId: string) =>
    mission(name, groups.sales, [-10, 14], {
      summary: `${name} için ayrı hedefin var.`,
      levels: [
        level(name, `${name} hedefi`, [task(name, 40, { activityUId })], { prizes: [score(80, null, null)] }),
      ],
    });
  add(
    mission('Yıl Sonu Kampanyası', groups.sales, [-10, 14], {
      summary: 'Dört ürün grubunda hedefleri yakala.',
      levels: [
        level(
          'Kampanya',
          'Toplam ciro hedefi',
          [task('Ciro', 125_000, { calcType: 'SUM', unit: lira, activityUId: 'a2' })],
          { prizes: [score(400, null, null)] },
        ),
      ],
      children: [sub('Telefon', 'a1'), sub('Tablet', 'a2'), sub('Aksesuar', 'a3'), sub('Sigorta', 'a4')],
    }),
  );
  add(
    mission('Tekrarlayan Satış', groups.sales, [-20, 30], {
      mechanism: 'REC',
      summary: 'Her beş satışta yeniden kazan.',
      levels: [
        level(
          'Beşli Seri',
          'Beş satış yap, tekrar başla.',
          [task('Seri satış', 5, { kind: 'REC', activityUId: 'a3' })],
          { kind: 'REC', prizes: [score(25, null, null, { PrizeMechanism: 'BAS' })] },
        ),
      ],
    }),
  );
  // One runner has not moved yet and stands in the list without a rank.
  add(
    mission('Haftanın Yıldızı', groups.sales, [-5, 2], {
      mechanism: 'LTS',
      levels: [
        level(
          'Yıldızlar',
          'Puan topla, öne geç.',
          [task('Kazanılan puan', 1500, { kind: 'LTS', unit: points, activityUId: 'a1' })],
          { kind: 'LTS', prizes: [score(2, 1, 3, { PrizeMechanism: 'MLT' })] },
        ),
      ],
      players: ['u1', 'u7', 'u8', 'u9', 'u10', 'u11'],
    }),
    { without: 'u11' },
  );
  const crowd = Array.from({ length: 9_999 }, (_, i) => `x${i + 1}`);
  const bigRace = add(
    mission('Büyük Yarış', groups.sales, [-25, 60], {
      summary: 'Bütün mağazalar tek sıralamada.',
      levels: [
        level(
          'Türkiye Sıralaması',
          'On bin kişi arasında yerini al.',
          [task('Satış', 20_000, { activityUId: 'a1' })],
          { prizes: [reward('holiday', 1, 10), score(100, 11, 1000)] },
        ),
      ],
      players: ['u1', ...crowd],
    }),
    { place: 1500 },
  );

  // Field: waiting for approval, and a secret ratio.
  for (const [name, endsAs] of [
    ['Raf Düzeni', 'CAL'],
    ['Vitrin Yarışması', 'ADM'],
    ['Stok Sayımı', 'APV'],
  ] as const) {
    add(
      mission(name, groups.field, [-40, -2], {
        endsAs,
        levels: [
          level('Ziyaret', 'Mağazaları ziyaret et.', [task('Ziyaret', 12, { activityUId: 'a6' })], {
            prizes: [score(60, null, null)],
          }),
        ],
      }),
    );
  }
  add(
    mission('Müşteri Memnuniyeti', groups.field, [-30, 25], {
      mechanism: 'RAT',
      levels: [
        level(
          'Memnuniyet',
          'Memnun müşteri oranını yükselt.',
          [task('Memnuniyet', 90, { kind: 'RAT', calcType: 'PCT', unit: percent })],
          { kind: 'RAT', prizes: [score(1.5, null, null, { PrizeMechanism: 'RAT' })] },
        ),
      ],
    }),
  );

  // A long past, in mixed order of how things ended.
  const months = [
    'Ocak',
    'Şubat',
    'Mart',
    'Nisan',
    'Mayıs',
    'Haziran',
    'Temmuz',
    'Ağustos',
    'Eylül',
    'Ekim',
    'Kasım',
    'Aralık',
  ];
  const products = ['Telefon', 'Tablet', 'Aksesuar', 'Sigorta', 'Kulaklık', 'Saat', 'Şarj Aleti'];
  for (let i = 0; i < 80; i++) {
    const name = `${months[(23 - Math.floor(i / 7)) % 12]} ${products[i % 7]} Hedefi`;
    add(
      mission(name, groups.sales, [-20 - i * 5, -5 - i * 4], {
        endsAs: ['END', 'FIN', 'CNL', 'END', 'FIN'][i % 5] as string,
        levels: [
          level('Hedef', 'Aylık hedef', [task('Satış', 20 + (i % 4) * 10)], {
            prizes: [score(50, null, null)],
          }),
        ],
      }),
    );
  }

  // Business goals: more than one page of them, some prizes are rewards and some are scores.
  const goals = [
    'Güler Yüz',
    'İlk Satış',
    'Hızlı Kasa',
    'Düzenli Raf',
    'Sadık Müşteri',
    'Ekip Ruhu',
    'Erken Kalkan',
    'Çapraz Satış',
    'Bilgi Küpü',
  ];
  for (let i = 0; i < 32; i++) {
    const name =
      i < goals.length
        ? (goals[i] as string)
        : `${goals[i % goals.length]} ${Math.floor(i / goals.length) + 1}`;
    const activityUId = `a${(i % 4) + 1}`;
    const step = (title: string, target: number, priority: number) =>
      level(title, `${target} işlem yap.`, [task(name, target, { activityUId })], {
        priority,
        kind: i % 6 === 5 ? 'PRT' : 'LTD',
        prizes:
          i % 3 === 2
            ? [score(priority * 40, null, null)]
            : [reward((['bronze', 'silver', 'gold'] as const)[priority - 1] ?? 'gold', null, null)],
      });
    add(
      mission(name, groups.goals, [-60, 90 - i], {
        mechanism: 'SEQ',
        levels: [step(`${name} I`, 10, 1), step(`${name} II`, 40, 2), step(`${name} III`, 120, 3)],
        endsAs: 'FIN',
      }),
    );
  }
  add(
    mission('Her Gün Bir Satış', groups.habits, [-10, 20], {
      levels: [
        level('Seri', 'Gün atlama.', [task('Gün', 7, { activityUId: 'a1' })], {
          prizes: [score(70, null, null)],
        }),
      ],
    }),
  );

  // What home, profile and performance screens ask for by name.
  const home = (name: string, ordinal: number, target: number, unit: CalcInfo, activityUId: string) =>
    mission(name, groups.field, [-18, 12], {
      ordinal,
      levels: [
        level(
          `${name} Hedefi`,
          'Aylık hedefine ne kadar kaldı?',
          [task(name, target, { calcType: unit === pieces ? 'CNT' : 'SUM', unit, activityUId })],
          { prizes: [score(200, null, null)] },
        ),
        level(
          `${name} Sıralaması`,
          'Komşularını geç.',
          [task(`${name} toplamı`, target, { kind: 'LTS', unit, activityUId })],
          { kind: 'LTS', priority: 2, prizes: [] },
        ),
      ],
    });
  const turnover = add(home('Aylık Ciro', 2, 1500, lira, 'a2'), { place: 3, own: 1950 });
  const units = add(home('Aylık Adet', 1, 80, pieces, 'a1'), { place: 5, own: 77 });
  const segment = add(
    mission('Segment', groups.habits, [-90, 200], {
      mechanism: 'SEQ',
      levels: ['Bronz', 'Gümüş', 'Altın', 'Platin'].map((name, i) =>
        level(name, `${name} seviyesi`, [task('Puan', (i + 1) * 1000, { unit: points, activityUId: 'a1' })], {
          priority: i + 1,
          prizes: [],
        }),
      ),
    }),
    { around: 1600 },
  );
  const week = ['Pazar', 'Pazartesi', 'Salı', 'Çarşamba', 'Perşembe', 'Cuma', 'Cumartesi'];
  const daily = add(
    mission('Günlük Soru Serisi', groups.habits, [-7, 30], {
      levels: week.map((name, i) =>
        level(name, 'Günün sorusu', [task('Günün sorusu', 1, { kind: 'CND', weekday: i })], {
          priority: i + 1,
          prizes: [],
        }),
      ),
    }),
    { isEmpty: true },
  );
  // The first person has answered every other day of the week so far.
  for (const [weekday, one] of daily.levels.entries()) {
    const isPast = weekday < new Date(now).getDay();
    if (isPast && weekday % 2 === 0) addFigure(missions, one.tasks[0]?.id ?? 0, 'u1', { earned: 1 });
  }
  missions.byParam = new Map([
    ['HomeMission', [units.id, turnover.id]],
    ['HomeMissions', [turnover.id, units.id]],
    ['SegmentMission', [segment.id]],
    ['GradingPerformance', [turnover.id, units.id]],
    ['GradingPerformanceMission', [turnover.id]],
    ['PerformanceMissions', [turnover.id, units.id, race.id]],
    ['LeaderboardMissions', [race.id, bigRace.id, turnover.id]],
    ['DuelMission', [journey.id]],
    ['DailyQuiz', [daily.id]],
  ]);
}

interface Play {
  /** The first person's place in the ranking … */
  place?: number;
  /** … and figure there; otherwise something near the target. */
  own?: number;
  /** In a mission level by level: how far the first person is. */
  height?: number;
  /** Everybody has about this much, in every level alike. */
  around?: number;
  allEqual?: number;
  /** Nobody has begun. */
  isEmpty?: boolean;
  without?: string;
}

/** Gives the players their figures. */
function fill(missions: Missions, chance: Chance, plan: MissionPlan, play: Play): void {
  if (play.isEmpty) return;
  const players = plan.players.filter((uid) => uid !== play.without);
  if (plan.mechanism === 'SEQ' && play.around === undefined) {
    for (const [i, uid] of players.entries())
      climb(missions, plan, uid, (!i && play.height) || 0.2 + chance.next() * (plan.levels.length - 0.2));
    return;
  }
  const tasks = allTasks(plan);
  for (const [index, task] of tasks.entries()) {
    const asked = tasks.slice(0, index).find((one) => one.activityUId && isSameWork(one, task));
    if (asked) {
      for (const [uid, figure] of missions.figures.get(asked.id) ?? []) addFigure(missions, task.id, uid, figure);
      continue;
    }
    const middle = play.own ?? play.around ?? task.target * (0.3 + chance.next() * 0.85);
    const place = play.place ?? Math.ceil(players.length / 3);
    const step = Math.max(1, Math.round(middle / players.length / 0.8));
    const others = players.filter((uid) => uid !== 'u1');
    const order =
      others.length < players.length
        ? [...others.slice(0, place - 1), 'u1', ...others.slice(place - 1)]
        : others;
    order.forEach((uid, i) => {
      const isOwn = uid === 'u1';
      const noise = isOwn ? 0 : Math.floor(chance.next() * step);
      // Whoever stands below is further down, whoever stands above further up; only the last ones share a figure.
      const ladder = Math.max(
        1,
        Math.round(middle) + (place - 1 - i) * step + (i > place - 1 ? noise : -noise),
      );
      const total =
        play.allEqual ??
        (play.around === undefined ? ladder : Math.round(middle * (isOwn ? 1 : 0.4 + chance.next())));
      const declared = i % 5 === 2 && play.allEqual === undefined ? Math.floor(total / 10) : 0;
      addFigure(missions, task.id, uid, { earned: total - declared, declared });
    });
  }
}

/** A target and a race may count the same sales. */
function isSameWork(one: TaskPlan, other: TaskPlan): boolean {
  return one.activityUId === other.activityUId && one.target === other.target;
}

/**
 * Somebody at a height of 1.6 has done the first level and 60 percent of the second. What they did for one level
 * counts in the next ones, too, where those ask for the same.
 */
function climb(missions: Missions, plan: MissionPlan, uid: string, height: number): void {
  const levels = plan.levels.toSorted((a, b) => a.priority - b.priority);
  const steps = levels.filter((level) => level.kind !== 'PER');
  const done = new Map<string | undefined, number>();
  for (const level of levels) {
    const share = level.kind === 'PER' ? 1 : Math.max(0, Math.min(1, height - steps.indexOf(level)));
    const reached = tasksOfLevel(level).map((task) => ({
      task,
      earned: Math.max(Math.round(task.target * share), done.get(task.activityUId) ?? 0),
    }));
    for (const { task, earned } of reached) {
      if (earned) addFigure(missions, task.id, uid, { earned });
      if (task.activityUId) done.set(task.activityUId, earned);
    }
  }
}
