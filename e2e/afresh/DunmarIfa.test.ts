import './nothingDrawn';
import { vi } from 'vitest';
import { few, provePages } from './provePages';

vi.hoisted(() => (process.env.APP_THEME = 'DunmarIfa'));

provePages({ username: 'ayse' }, few);
