import { Puzzle } from './Puzzle';
import { Wheel } from './Wheel';

export const pages = {
  Puzzle: () => Puzzle,
  Wheel: () => Wheel,
};
