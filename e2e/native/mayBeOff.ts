interface Exception {
  pages: readonly string[];
  /** What is off there, as the test reports it. */
  fault: RegExp;
  why: string;
}

/** What the test of all pages reports, and nobody minds or somebody has yet to mend. */
export const mayBeOff: readonly Exception[] = [
  { pages: ['Licenses'], fault: /^"[\w./-]+" is cut/, why: 'packages are known by the beginnings of their names' },
  {
    pages: ['MissionDetail', 'LeaderboardMissionDetail'],
    fault: /from under "Daha Fazla/,
    why: 'a press on that button shows the whole description',
  },
  {
    pages: ['QuizLeaderboard', 'QuizResult', 'KudosLeaderboard', 'LeaderboardMissionDetail'],
    fault: /^"\p{L}+ \p{L}+" is cut/u,
    why: 'to be mended: on a podium names have no more room than the picture above them',
  },
  {
    pages: ['Index'],
    fault: /^"(Müşteri Memnuniyeti|Aylık Adet Sıralaması|7,2)" is .*, with large letters$/,
    why: 'to be mended: the cards of the home page do not grow with their words',
  },
  {
    pages: ['TransactionDetail', 'Goods', 'LeaderboardMissions', 'Profile'],
    fault: /^"(Durum|Kullanılmamış|Ana Görev|Kaybedilen)" is cut, with large letters$/,
    why: 'to be mended: small headings stay on one line',
  },
  {
    pages: ['SendKudos', 'Goods', 'ScoreTransactions'],
    fault: /^"(Başarının Dedikodusu|Ürünlerim|İşlem Detayı)" is cut, with large letters$/,
    why: 'to be mended: titles of iPhones stand in the middle, and what stands on their right takes room on both sides',
  },
];
