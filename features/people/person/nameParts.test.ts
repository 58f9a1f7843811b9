import { expect, it } from 'vitest';
import { nameParts } from './nameParts';

it.each([
  [{ Name: 'Ayşe Nur Kaya' }, false, ['Ayşe Nur', ' Kaya']],
  [{ DisplayName: 'Ayşe Nur K', Name: 'Ayşe Nur K' }, false, ['Ayşe', ' Nur K']],
  [{ DisplayName: 'Ayşe Nur K', Name: 'Ayşe Nur Kaya' }, false, ['Ayşe Nur', ' K']],
  [{ Name: 'Ali Can K' }, false, ['Ali Can', ' K']],
  [{ Name: 'Ali Can K' }, true, ['Ali', ' Can K']],
  [{ DisplayName: '', Name: 'Ayşe' }, true, ['Ayşe', '']],
  [{}, false, ['', '']],
] as const)('splits %o before the last name (row layout: %s)', (user, isRow, parts) => {
  expect(nameParts(user, isRow)).toEqual(parts);
});
