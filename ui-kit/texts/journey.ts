/*
 * Supplies the Turkish and English texts for the journey, its chapters and the tests inside it.
 * They can be looked up once `laterTexts` has run; before that, `textOf` returns the key and logs
 * a warning.
 */
import type { TextTable } from './TextTable';

/**
 * Capitals are written out where a label needs them, as in "SONRAKİ TESTE GEÇ". A plain
 * `toUpperCase()` would turn the Turkish "Sonraki" into "SONRAKI", without the dot. Where a label
 * has an `_upper` twin, a change of wording has to be made in both.
 */
export const journeyTexts = {
  navigation_journey: ['Macera', 'Journey'],
  quiz_form_journey_next_button: ['SONRAKİ TESTE GEÇ', 'NEXT TEST'],
  quiz_journey_quiz_list: ['Test Listesi', 'Test List'],
  quiz_journey_quiz_prizes: ['Ödüller', 'Awards'],
  quiz_journey_quiz_leaderboard: ['Liderlik Tablosu', 'Leaderboard'],
  quiz_journey_episode: ['Bölüm', 'Chapter'],
  quiz_journey_start_button: ['MACERAYA BAŞLA', 'Start Your Adventure'],
  quiz_journey_description1: [
    'Önceki kampları tamamlayarak ekipman rozetlerini kazanmalısın.',
    'You must earn equipment badges by completing previous camps.',
  ],
  quiz_journey_description2: [
    'Bu dağa tırmanmak için ihtiyacın olan ekipman rozetleri;',
    'Equipment badges you need to climb this mountain;',
  ],
  main_journey_title: ['Maceraya Başla', 'Start Your Adventure'],
  main_journey_description: ['Bölümleri tamamla, zirveye ulaş.', 'Complete the chapters and reach the top.'],
  journey_mission_lock_description: [
    'Önceki bölümlerin adımlarını tamamlayarak kilidi açıp devam et.',
    'Complete the steps of previous camps to open the lock and continue.',
  ],
  journey_mission_lock_title: ['Bu Bölüm Kilitli!', 'This camp is Locked!'],
  journey_mission_done: ['Tamamlandı', 'Completed'],
  journey_mission_here: ['Buradasın', 'You are here'],
  quiz_continue_journey: ['Maceraya Devam Et', 'Continue Journey'],
  quiz_continue_journey_upper: ['MACERAYA DEVAM ET', 'CONTINUE JOURNEY'],
} satisfies TextTable;
