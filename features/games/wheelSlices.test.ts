import { expect, it } from 'vitest';
import { sliceAtTop } from './wheelSlices';

it.each([
  [0, 'TRIKO'],
  [35, 'KOZMETİK'],
  [-37, 'BLUZ'],
  [1440 + 359, 'TRIKO'],
])('turned by %i degrees, the wheel shows %s', (turned, label) => expect(sliceAtTop(turned).label).toBe(label));
