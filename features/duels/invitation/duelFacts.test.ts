/*
 * Checks the texts that an invitation shows about its duel, and which party is picked as the
 * rival.
 */
import { expect, test } from 'vitest';
import type { Form } from '#/data/records';
import { duelFacts } from './duelFacts';
import { rivalIn } from './rivalIn';

const aDuel = (more: Partial<Form>): Form => ({ FormId: 1, FormUType: 'DUEL', ...more });

// A full day wraps to hour 0 (24 % 24), and a zero hour is left out, hence "00:00". Zero seconds
// count as unknown and give the dash.
test.each([
  [90, '01:30'],
  [3725, '01:02:05'],
  [24 * 3600, '00:00'],
  [0, '-'],
])('shows %s seconds as %s', (CompletionDuration, text) => {
  expect(duelFacts(aDuel({ CompletionDuration })).time).toBe(text);
});

test('shows the known facts of a duel, and dashes for unknown ones', () => {
  // The question without a group adds nothing, not even an empty entry between the commas.
  const FormQuestions = [{}, { QuestionGroup: { Name: 'Ürün' } }, { QuestionGroup: { Name: 'Genel' } }];
  expect(duelFacts(aDuel({ QuestionCount: 7, FormQuestions }))).toMatchObject({
    questions: '07',
    groups: 'Ürün, Genel',
  });
  expect(duelFacts(null)).toEqual({ questions: '-', time: '-', groups: '-' });
});

test('returns the last party other than the user as the rival', () => {
  // The user stands last as well, so the search from the end must skip that entry to reach u3.
  const FormParties = ['u1', 'u2', 'u3', 'u1'].map((PartyUId) => ({ PartyUId }));
  expect(rivalIn(aDuel({ FormParties }), { PartyUId: 'u1' })).toBe('u3');
  expect(rivalIn(aDuel({ FormParties: [{ PartyUId: 'u1' }] }), { PartyUId: 'u1' })).toBeUndefined();
});
