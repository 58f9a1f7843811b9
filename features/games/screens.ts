import { Puzzle } from './Puzzle';
import { Wheel } from './Wheel';

export const screens = {
  Puzzle: () => Puzzle,
  Wheel: () => Wheel,
};
