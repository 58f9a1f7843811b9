/*
 * Starts the app by passing its features to the shell.
 */
import { start } from './shell/start';
import { features } from './features';

start(features);
