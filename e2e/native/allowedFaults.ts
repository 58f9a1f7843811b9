interface Exception {
  screens: readonly string[];
  /** The fault, as the test reports it. */
  fault: RegExp;
  why: string;
}

/** Faults that the phone tests may find. */
export const allowedFaults: readonly Exception[] = [
  { screens: ['Licenses'], fault: /^"[\w./-]+" is cut/, why: 'packages are known by the beginnings of their names' },
  {
    screens: ['MissionDetail', 'LeaderboardMissionDetail'],
    fault: /from under "Daha Fazla/,
    why: 'a press on that button shows the whole description',
  },
];
