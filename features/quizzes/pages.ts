export * from './catalogue/Arenas';
export * from './catalogue/Forms';
export * from './play/Quiz';
export * from './prizes/QuizRewards';
export * from './results/QuizLeaderboard';
export * from './results/QuizResult';
export * from './start/QuizInfo';
export * from './start/StartQuiz';
