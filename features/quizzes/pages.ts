export { Arenas } from './catalogue/Arenas';
export { Forms } from './catalogue/Forms';
export { Quiz } from './play/Quiz';
export { QuizRewards } from './prizes/QuizRewards';
export { QuizLeaderboard } from './results/QuizLeaderboard';
export { QuizResult } from './results/QuizResult';
export { QuizInfo } from './start/QuizInfo';
export { StartQuiz } from './start/StartQuiz';
