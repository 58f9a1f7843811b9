/*
 * Checks screens and empty lists, but no tables, for the DunmarIfa theme.
 */
import './mockRendering';
import { vi } from 'vitest';
import { few, checkScreens, checkEmptyLists } from './checkScreens';

vi.hoisted(() => (process.env.APP_THEME = 'DunmarIfa'));

checkScreens({ username: 'ayse' }, few);
checkEmptyLists({ username: 'ayse' });
