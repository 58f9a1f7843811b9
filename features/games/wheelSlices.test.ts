import { expect, it } from 'vitest';
import { sliceAtTop } from './wheelSlices';

it.each([
  [0, 'TRIKO'],
  [35, 'KOZMETİK'],
  [-37, 'BLUZ'],
  [1440 + 359, 'TRIKO'],
])('turns by %i degrees to %s', (turned, label) => expect(sliceAtTop(turned).label).toBe(label));
