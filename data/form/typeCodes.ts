export const IFormUType = {
  Education: 'EDUC',
  /** The daily question. */
  DailyQuiz: 'DLYQ',
  Survey: 'SRVY',
  Quiz: 'QUIZ',
  Duello: 'DUEL',
  /** A live quiz. */
  RealTime: 'REAL',
  WantsToBeAMillionaire: 'WBAM',
  Quarantine: 'QUAR',
  DailyMeeting: 'DLYM',
} as const;

export const IQuestionUType = {
  Info: 'INFO',
  SingleChoice: 'SCHO',
  RankingChoice: 'RCHO',
  MatrixChoice: 'MCHO',
  Rating: 'RATE',
  Ranking: 'RANK',
  FreeText: 'FTXT',
  MatrixText: 'MTXT',
  Search: 'SCRH',
  SingleNetPromoterScore: 'SNPS',
  MiniGame: 'GAME',
} as const;

export const ILifelineType = {
  SkipQuestion: 'SKQ',
  FiftyFiftyChance: 'FFC',
  ChangeQuestion: 'CNQ',
  ExtraTime: 'EXT',
  DoubleChoiceAnswer: 'DCA',
  Freeze: 'FRZ',
  AskTheAudience: 'ATA',
  Combo: 'CMB',
} as const;

export const IFormStatus = {
  Approve: 'APV',
  Continue: 'CON',
  Complete: 'CMP',
  Waiting: 'WTG',
  Cancel: 'CNL',
  Reject: 'REJ',
} as const;

/** The status of a party in a run of a form. */
export const IFormPartyStatStatus = {
  Waiting: 'WTG',
  Continue: 'CON',
  Complete: 'CMP',
  Finish: 'FIN',
  Cancel: 'CNL',
  Failure: 'FLR',
} as const;

/** The status of a question for a party. */
export const IFormQuestionStatStatus = {
  Waiting: 'WTG',
  Continue: 'CON',
  Complete: 'CMP',
  Skip: 'SKP',
  Failure: 'FLR',
  Cancel: 'CNL',
  Expire: 'EXP',
  Confirmation: 'CFM',
} as const;

/** The server sends these as texts or as numbers, so compare them as texts. */
export const IFormErrorCode = {
  FORM_STATUS_NOT_AVAILABLE: '9010',
  REMAINING_DUEL_COUNT_NOT_ENOUGH_FOR_RIVAL: '9106',
  USER_HAS_ACTIVE_DIFFERENT_DUEL: '9107',
  USER_HAS_ACTIVE_DUEL: '9108',
  FORM_NOT_DUEL_TYPE: '9109',
  DUEL_HAS_NOT_ENOUGH_QUESTION: '9110',
  USER_NOT_FORM_PARTICIPANT: '9111',
  USER_FINISHED_FORM: '9112',
  USER_NOT_JOINED_FORM: '9113',
  QUESTION_STATUS_NOT_ALLOWED_FOR_ANSWER: '9114',
} as const;

/** `Status` of the hub's message at the end of a duel. 0 is a normal end. */
export const IDuelErrorCode = {
  UKNOWN_ERROR: 0,
  DUEL_CANCEL: 1,
  HOST_EMPTY: 2,
  USER_NOT_JOIN: 3,
  USER_LEFT: 4,
} as const;

/** Error codes of the sister app's wallet. The server sends them as texts. */
export const ITalqoraErrorCode = {
  BALANCE_NOT_ENOUGH: 2001,
  OVERFLOW_OPERATION_AMOUNT: 2009,
  SPENDING_LIMIT: 4006,
  USER_NOT_FOUND: 4020,
  INTERNAL_ERROR: 9001,
} as const;
