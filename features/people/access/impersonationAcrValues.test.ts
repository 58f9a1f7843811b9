import { expect, it } from 'vitest';
import { impersonationAcrValues } from './impersonationAcrValues';

it('keeps the selected app during an impersonation', () => {
  expect(impersonationAcrValues('u7', null)).toBe('is_imp_sub:1 imp_sub:u7');
  expect(impersonationAcrValues('u7', 25)).toBe('is_imp_sub:1 imp_sub:u7 is_imp_app:1 imp_app_id:25');
});
