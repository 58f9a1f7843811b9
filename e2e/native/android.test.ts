/*
 * Runs the phone tests of `testPhone` with Android as the platform.
 */
import { testPhone } from './testPhone';

testPhone('android');
