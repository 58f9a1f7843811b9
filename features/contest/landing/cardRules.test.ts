import { beforeAll, describe, expect, it } from 'vitest';
import type { Topic } from '#/data/records';
import { changeLanguage } from '#/ui-kit/texts';
import { buttonOnCard, cardTarget, timeOnCard } from './cardRules';

beforeAll(() => changeLanguage('tr'));

const now = new Date('2026-12-10T12:00:00').valueOf();
const past = '2026-12-01T12:00:00';
const future = '2026-12-13T14:30:00';
const contest = (more: Partial<Topic>): Topic => ({ TopicId: 3, EndTime: future, CompletionTime: future, ...more });
const joined = { ChildrenInfo: { MyPostIds: [7] } };

describe('contest card', () => {
  const cases: [string, Partial<Topic>, string, string, string | null][] = [
    ['shows the time left and a button to join', {}, 'Yarışmanın Sonlanmasına', '3 gün 2 saat', 'Yarışmaya Katıl'],
    ['says that the user takes part', joined, 'Yarışmanın Sonlanmasına', '3 gün 2 saat', 'Katıldın'],
    ['has no button if users cannot take part', { CanShare: false }, 'Yarışmanın Sonlanmasına', '3 gün 2 saat', null],
    [
      'shows the time left to vote',
      { EndTime: past, CanShare: false },
      'Yarışmanın Sonlanmasına',
      '3 gün 2 saat',
      'Podyumu İzle',
    ],
    [
      'shows when a past contest ended',
      { EndTime: past, CompletionTime: past },
      'Yarışmanın Bittiği Tarih',
      '01 Ara 2026',
      'Podyumu İzle',
    ],
    [
      'shows no time in the last hour',
      { CompletionTime: '2026-12-10T12:40:00' },
      'Yarışmanın Sonlanmasına',
      '',
      'Yarışmaya Katıl',
    ],
    [
      'shows no time for a contest without a completion time',
      { CompletionTime: null },
      'Yarışmaya Kalan Süre',
      '',
      'Yarışmaya Katıl',
    ],
  ];
  it.each(cases)('%s', (_case, more, title, time, button) => {
    const topic = contest(more);
    expect([timeOnCard(topic, now), buttonOnCard(topic, now)]).toEqual([{ title, time }, button]);
  });
});

it.each([
  ['the terms for new participants', {}, false, 'terms'],
  ['the form once the terms are accepted', {}, true, 'form'],
  ['the outfits for participants', joined, false, 'outfits'],
  ['the outfits once the contest accepts no more', { EndTime: past }, true, 'outfits'],
])('opens %s', (_case, more, hasAccepted, screen) => expect(cardTarget(contest(more), hasAccepted, now)).toBe(screen));
