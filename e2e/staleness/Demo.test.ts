/*
 * Runs the staleness checks for the Demo theme, which `vi.hoisted` sets before the imports are
 * evaluated.
 */
import './mockRendering';
import { vi } from 'vitest';
import { all, few, checkEmptyLists, checkScreens, checkTables } from './checkScreens';

vi.hoisted(() => (process.env.APP_THEME = 'Demo'));

checkScreens({ username: 'ayse' }, all);
checkScreens({ username: 'selin', views: 'member' }, few);
checkScreens({ username: 'selin', views: 'team' }, few);
checkEmptyLists({ username: 'ayse' });
checkTables();
