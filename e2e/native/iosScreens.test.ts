/*
 * Registers the tests of testScreens for iOS, with three pairs of theme and shape.
 */
import { testScreens } from './testScreens';

testScreens('ios', [
  ['Solvar', 'long'],
  ['Demo', 'round'],
  ['Dunmar', 'round'],
]);
