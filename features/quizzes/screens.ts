import { Arenas } from './catalogue/Arenas';
import { Forms } from './catalogue/Forms';
import { Quiz } from './play/Quiz';
import { QuizRewards } from './prizes/QuizRewards';
import { QuizLeaderboard } from './results/QuizLeaderboard';
import { QuizResult } from './results/QuizResult';
import { QuizInfo } from './start/QuizInfo';
import { StartQuiz } from './start/StartQuiz';

export const screens = {
  Arenas: () => Arenas,
  Forms: () => Forms,
  Quiz: () => Quiz,
  QuizRewards: () => QuizRewards,
  QuizLeaderboard: () => QuizLeaderboard,
  QuizResult: () => QuizResult,
  QuizInfo: () => QuizInfo,
  StartQuiz: () => StartQuiz,
};
