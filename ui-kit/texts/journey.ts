import type { TextTable } from './TextTable';

export const journeyTexts = {
  navigation_journey: [null, null],
  quiz_form_journey_next_button: [null, null],
  quiz_journey_quiz_list: [null, null],
  quiz_journey_quiz_prizes: [null, null],
  quiz_journey_quiz_leaderboard: [null, null],
  quiz_journey_episode: [null, null],
  quiz_journey_start_button: ['MACERAYA BAŞLA', 'Start Your Adventure'],
  quiz_journey_description1: [
    'Önceki kampları tamamlayarak ekipman rozetlerini kazanmalısın.',
    'You must earn equipment badges by completing previous camps.',
  ],
  quiz_journey_description2: [
    'Bu dağa tırmanmak için ihtiyacın olan ekipman rozetleri;',
    'Equipment badges you need to climb this mountain;',
  ],
  main_journey_title: [null, null],
  main_journey_description: [null, null],
  journey_mission_lock_description: [
    'Önceki bölümlerin adımlarını tamamlayarak kilidi açıp devam et.',
    'Complete the steps of previous camps to open the lock and continue.',
  ],
  journey_mission_lock_title: ['Bu Bölüm Kilitli!', 'This camp is Locked!'],
  quiz_continue_journey: [null, null],
  quiz_continue_journey_upper: [null, null],
} satisfies TextTable;
