import type { Row } from './Row';

export const quizOptions = {
  /** Null means the title of the route. */
  quizzesTitle: { 'Velmora*': 'Zaro Zovavadir', others: null },
  /** The question of the day scrolls with the list, together with the menus below it. */
  scrollsDailyQuiz: ['Velmora*', 'Solvar*'],
  /** In the menu above the quizzes, the active item has no border. */
  hasFramelessQuizMenu: ['Velmora*'],
  /** The lower edge of a quiz in the list. Without this color in the theme, it is `PrimaryDarkColor`. */
  quizEdge: { 'TuvWendax*': 'AccentColor', others: 'PrimaryLinearGradientStartColor' },

  /** Shown with questions that have no picture. */
  questionPicture: { 'Velmora*': 'ideas', others: 'question' },
  /** The timer and the number of the question have other icons. */
  hasOwnQuestionIcons: ['Velmora*'],
  /** Null means the default text. */
  surveyThanks: { 'TuvWendax*': 'Fikrinizi başarıyla ilettiniz.', others: null },
  /** A new survey is announced on a sheet above all screens. */
  announcesSurveys: ['TuvWendax*'],
  /** The user's own row in the results has a certificate icon. */
  certifiesRank: ['Quillon', 'Vantrel'],
} as const satisfies Record<string, Row>;
