import './nothingDrawn';
import { vi } from 'vitest';
import { all, few, provePages, proveTables } from './provePages';

vi.hoisted(() => (process.env.APP_THEME = 'Demo'));

provePages({ username: 'ayse' }, all);
provePages({ username: 'selin', looksAt: 'member' }, few);
provePages({ username: 'selin', looksAt: 'team' }, few);
proveTables();
