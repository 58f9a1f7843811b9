import { expect, it } from 'vitest';
import { statusOf } from './statusOf';

it.each([
  ['transaction_status_declared', { CurrentStatus: 'DEC', Quantity: null, DeclareQuantity: 2 }],
  ['transaction_status_approved', { CurrentStatus: 'CMP', Quantity: 2, DeclareQuantity: 2 }],
  ['transaction_status_cancelled', { CurrentStatus: 'CNL', Quantity: 2, DeclareQuantity: 2 }],
  ['transaction_status_cancelled', { CurrentStatus: 'CMP', Quantity: -2, DeclareQuantity: 2 }],
  ['transaction_status_cancelled', { CurrentStatus: 'CMP', Quantity: null, DeclareQuantity: -2 }],
])('shows %s for %o', (text, transaction) => {
  expect(statusOf(transaction).text).toBe(text);
});
