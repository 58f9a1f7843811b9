/*
 * Runs the screen tests on Android with four pairs of name and size.
 */
import { testScreens } from './testScreens';

testScreens('android', [
  ['Solvar', 'small'],
  ['Demo', 'small'],
  ['Demo', 'wide'],
  ['Dunmar', 'wide'],
]);
