import './nothingDrawn';
import { vi } from 'vitest';
import { all, few, checkScreens, proveTables } from './checkScreens';

vi.hoisted(() => (process.env.APP_THEME = 'Demo'));

checkScreens({ username: 'ayse' }, all);
checkScreens({ username: 'selin', looksAt: 'member' }, few);
checkScreens({ username: 'selin', looksAt: 'team' }, few);
proveTables();
