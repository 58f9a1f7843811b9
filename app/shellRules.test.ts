/*
 * Checks small rules of the shell by calling their functions directly, without drawing a screen.
 * Most of the cases sit on an edge: a threshold, the last step, a missing value. What a rule needs
 * from outside is handed in, such as the store, the current time or the probe of a connection, so
 * no test waits for a clock or a network.
 */
import { expect, it } from 'vitest';
import { syncStoreOver } from '../platform/syncStoreValues';
import { nextQuality } from './connection/quality';
import { measure } from './connection/tcp';
import { buildText } from './drawer/buildText';
import { noteUnreadFeedback } from './drawer/unreadFeedback';
import { stepsBack } from './navigation/stepsBack';
import { isExpiredDuel } from './duels/expiredDuel';
import { rootFor } from './routes/roots';
import { createTour } from './tour/tour';

/**
 * Each call makes a fresh map, so nothing stored outlives its test.
 */
function memoryStore() {
  const values = new Map<string, string>();
  return syncStoreOver({
    get: (key) => values.get(key) ?? null,
    set: (key, value) => values.set(key, value),
    remove: (key) => values.delete(key),
    clear: () => values.clear(),
  });
}

it('says something about the connection only once it has been worse than good', () => {
  expect(nextQuality(null, 100)).toBeNull();
  // Both edges belong to "slow": 500 and 900 are slow, while 499.9 is good and 900.1 bad. NaN, the
  // average after a failed attempt, counts as bad.
  expect([900, 900.1, 500, 499.9, NaN].map((avg) => nextQuality('good', avg))).toEqual([
    'slow',
    'bad',
    'slow',
    'good',
    'bad',
  ]);
});

it('counts a measurement with one failed attempt as none', async () => {
  // Only attempt 2 fails. The others take 5 each, yet the average is NaN and not 5.
  const result = await measure('http://host:81/Demo', async (seq) => (seq === 2 ? { seq, err: 'x' } : { seq, time: 5 }));
  expect(result).toMatchObject({ address: 'host', port: 81, attempts: 4, avg: NaN });
});

it('marks a ticket whose newest answer was never opened, and no other', () => {
  const answered = { TopicId: 2, Status: 'ANS', BeginTime: '2026-02-01' };
  const older = { TopicId: 1, Status: 'ANS', BeginTime: '2026-01-01' };
  const store = memoryStore();
  // The newest ticket is not answered here, so the older answer of ticket 1 must not raise the
  // mark.
  noteUnreadFeedback([older, { ...answered, Status: 'PUB' }], store);
  expect(store.getBoolean('unreadFeedbackList')).toBeUndefined();
  noteUnreadFeedback([older, answered], store);
  expect([store.getBoolean('unreadFeedbackList'), store.getString('feedbacklist')]).toEqual([true, '[2]']);
  // From here on ticket 2 counts as read. The same list must then leave the mark off.
  store.set('unreadFeedbackList', false);
  store.set('feedbacklist_read', '[2]');
  noteUnreadFeedback([older, answered], store);
  expect(store.getBoolean('unreadFeedbackList')).toBe(false);
});

it('shows large build numbers as the date that they count to', () => {
  // Month 2 is March, hence "0703". The number is in seconds, and local noon keeps the day clear
  // of midnight.
  const noon = new Date(2026, 2, 7, 12).getTime() / 1000;
  expect([buildText('1700'), buildText(String(noon))]).toEqual(['1700', '0703.2026']);
});

it('counts every step that "back" can take', () => {
  const tabs = { index: 1, routes: [{ name: 'Index' }, { name: 'Missions' }], history: [{}, {}] };
  const drawer = { index: 0, routes: [{ name: 'Main', state: tabs }], history: [{}, {}] };
  const stack = { index: 0, routes: [{ name: 'Main', state: drawer }] };
  expect(stepsBack(stack as never)).toBe(2);
  expect(stepsBack({ index: 2, routes: [{ name: 'Main' }, { name: 'Help' }, { name: 'Tips' }] } as never)).toBe(2);
});

it.each([
  ['Dunmar', 'V'],
  ['DunmarIfa', 'V'],
  ['VelmoraTest', 'T'],
  ['Demo', 'T'],
  ['Solvar', 'E'],
  ['Nobody', 'E'],
])('%s gets the shell %s', (themeKey, root) => {
  expect(rootFor(themeKey)).toBe(root);
});

it('starts the tour at the lowest number and passes over doubled and left-out ones', () => {
  const tour = createTour();
  const measure = async () => null;
  // Zone -1 is left out and the second 3 adds no step, so the tour is 2, 3, 9.
  for (const zone of [3, -1, 2, 3, 9]) tour.declare({ zone, text: String(zone), measure });
  const seen: (number | undefined)[] = [];
  tour.on('stepChange', (step) => seen.push(step?.zone));
  tour.start();
  expect(tour.isFirst()).toBe(true);
  tour.next();
  tour.next();
  expect(tour.isLast()).toBe(true);
  // At the last zone this neither moves nor reports a step, so `previous` leads from 9 to 3.
  tour.next();
  tour.previous();
  expect(seen).toEqual([2, 3, 9, 3]);
});

// A duel is over from exactly ten minutes after its end: 12:09:59 is too early, 12:10:00 is
// enough. A quiz isn't, even a day later, nor is a duel whose end is missing or unreadable.
it.each([
  ['DUEL', '2026-03-01T12:00:00', '2026-03-01T12:09:59', false],
  ['DUEL', '2026-03-01T12:00:00', '2026-03-01T12:10:00', true],
  ['QUIZ', '2026-03-01T12:00:00', '2026-03-02T12:00:00', false],
  ['DUEL', undefined, '2026-03-02T12:00:00', false],
  ['DUEL', 'soon', '2026-03-02T12:00:00', false],
])('a %s that ended at %s is over at %s: %s', (FormUType, EndTime, now, isOver) => {
  expect(isExpiredDuel({ FormUType, EndTime }, new Date(now).getTime())).toBe(isOver);
});
