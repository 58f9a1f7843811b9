import './nothingDrawn';
import { vi } from 'vitest';
import { provePages } from './provePages';

vi.hoisted(() => (process.env.APP_THEME = 'Demo'));

provePages('ayse');
