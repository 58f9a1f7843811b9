import type { Row } from './Row';

export const quizOptions = {
  /** Null stands for the title of the route. */
  quizzesTitle: { 'Velmora*': 'Zaro Zovavadir', others: null },
  /** The question of the day scrolls away with the menus below it. */
  scrollsDailyQuiz: ['Velmora*', 'Solvar*'],
  /** The menu of the quizzes' states has no frame around the active one. */
  hasFramelessQuizMenu: ['Velmora*'],
  /** The lower edge of a quiz in the catalogue, if the theme has this colour. */
  quizEdge: { 'TuvWendax*': 'AccentColor', others: 'PrimaryLinearGradientStartColor' },

  /** In place of a question's own picture. */
  questionPicture: { 'Velmora*': 'ideas', others: 'question' },
  /** Other icons for the clock and the count of questions. */
  hasOwnQuestionIcons: ['Velmora*'],
  /** Null stands for the usual words. */
  surveyThanks: { 'TuvWendax*': 'Fikrinizi başarıyla ilettiniz.', others: null },
  /** A new survey is announced over the whole screen. */
  announcesSurveys: ['TuvWendax*'],
  /** A certificate beside one's own place below the podium. */
  certifiesRank: ['Quillon', 'Vantrel'],
} as const satisfies Record<string, Row>;
