export * from './catalogue/Forms';
export * from './play/Quiz';
export * from './prizes/QuizRewards';
export * from './start/StartQuiz';
