import './mockRendering';
import { vi } from 'vitest';
import { few, checkScreens } from './checkScreens';

vi.hoisted(() => (process.env.APP_THEME = 'DunmarIfa'));

checkScreens({ username: 'ayse' }, few);
