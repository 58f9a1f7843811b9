import { expect, it } from 'vitest';
import type { Commessage } from '#/data/records';
import { currentStories, emptySlots, unreadFirst, videoMs, videoPage } from './storyRules';

const story = (CommessageId: number | string, EndTime?: string): Commessage => ({ CommessageId, EndTime });
const idsOf = (stories: Commessage[]) => stories.map(({ CommessageId }) => CommessageId);

it('removes expired stories', () => {
  const now = new Date('2026-01-02T12:00:00').getTime();
  const stories = [story(1, '2026-01-02T12:00:00'), story(2), story(3, '2026-01-02T12:00:01')];
  expect(idsOf(currentStories(stories, now))).toEqual([2, 3]);
});

it('puts unread stories first, whether ids are numbers or strings', () => {
  expect(idsOf(unreadFirst([story(1), story('2'), story(3)], ['1', 2]))).toEqual([3, 1, '2']);
});

it.each([
  [0, false, 4],
  [1, false, 0],
  [3, true, 3],
  [4, true, 0],
])('follows %i stories (showEmptyItems: %s) with %i empty slots', (count, showEmptyItems, slots) => {
  expect(emptySlots(count, showEmptyItems)).toBe(slots);
});

it.each([
  ['12.5', 12_500],
  ['Infinity', 600_000],
  ['NaN', 5000],
  ['0', 5000],
  ['', 5000],
])('reads the duration "%s" as %i ms', (said, ms) => {
  expect(videoMs(said)).toBe(ms);
});

it('escapes the address in the page of a video', () => {
  expect(videoPage('https://a.test/"><script>x</script>')).not.toContain('<script>x');
});
