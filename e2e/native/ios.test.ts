/*
 * Registers the tests of testPhone with iOS as the platform.
 */
import { testPhone } from './testPhone';

testPhone('ios');
