import type { TextTable } from './TextTable';

export const leaderboardTexts = {
  missions_tab_leaderboard: [null, null],
  leaderboard_search_empty: [null, null],
  leaderboard_search_not_result_text_1: ['', 'No results found for '],
  leaderboard_search_not_result_text_2: [' için sonuç bulunamadı.', '.'],
} satisfies TextTable;
