import type { Feature } from '#/shell/Feature';
import { goals } from './goals/feature';
import { home } from './home/feature';
import { missions } from './missions/feature';
import { rankings } from './rankings/feature';
import { signIn } from './sign-in/feature';

/** Everything that people come for. */
export const features: readonly Feature[] = [signIn, home, missions, goals, rankings];
