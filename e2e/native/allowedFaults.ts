interface Exception {
  screens: readonly string[];
  /** What is off there, as the test reports it. */
  fault: RegExp;
  why: string;
}

/** What the test of all pages reports, and nobody minds. */
export const allowedFaults: readonly Exception[] = [
  { screens: ['Licenses'], fault: /^"[\w./-]+" is cut/, why: 'packages are known by the beginnings of their names' },
  {
    screens: ['MissionDetail', 'LeaderboardMissionDetail'],
    fault: /from under "Daha Fazla/,
    why: 'a press on that button shows the whole description',
  },
];
