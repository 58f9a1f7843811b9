export { Puzzle } from './Puzzle';
export { Wheel } from './Wheel';
