/*
 * Supplies the Turkish and English texts for the leaderboard and its user search.
 */
import type { TextTable } from './TextTable';

/**
 * Spaces at the edge of a text belong to it: `textOf` doesn't trim, and without them "No results
 * found for " would run into whatever follows.
 */
export const leaderboardTexts = {
  best_of_month: ['Ayın enleri', 'The best of the month'],
  missions_tab_leaderboard: ['Liderlik Tablosu', 'Leaderboard'],
  leaderboard_search_empty: ['Kullanıcı Aramaya Başla 💫', 'Start Search User 💫'],
  leaderboard_search_found: ['Bulunan:', 'Found:'],
  leaderboard_search_not_result_text_1: ['', 'No results found for '],
  leaderboard_search_not_result_text_2: [' için sonuç bulunamadı.', '.'],
} satisfies TextTable;
