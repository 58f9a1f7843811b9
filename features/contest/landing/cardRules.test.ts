import { beforeAll, describe, expect, it } from 'vitest';
import type { Topic } from '#/data/records';
import { changeLanguage } from '#/ui-kit/texts';
import { buttonOnCard, timeOnCard, wayInto } from './cardRules';

beforeAll(() => changeLanguage('tr'));

const now = new Date('2026-12-10T12:00:00').valueOf();
const past = '2026-12-01T12:00:00';
const future = '2026-12-13T14:30:00';
const contest = (more: Partial<Topic>): Topic => ({ TopicId: 3, EndTime: future, CompletionTime: future, ...more });
const joined = { ChildrenInfo: { MyPostIds: [7] } };

describe('a card says', () => {
  const cases: [string, Partial<Topic>, string, string, string | null][] = [
    ['how long a running contest takes', {}, 'Yarışmanın Sonlanmasına', '3 gün 2 saat', 'Yarışmaya Katıl'],
    ['that somebody takes part', joined, 'Yarışmanın Sonlanmasına', '3 gün 2 saat', 'Katıldın'],
    [
      'no word about taking part where nobody can',
      { CanShare: false },
      'Yarışmanın Sonlanmasına',
      '3 gün 2 saat',
      null,
    ],
    [
      'how long votes count',
      { EndTime: past, CanShare: false },
      'Yarışmanın Sonlanmasına',
      '3 gün 2 saat',
      'Podyumu İzle',
    ],
    [
      'when it was over',
      { EndTime: past, CompletionTime: past },
      'Yarışmanın Bittiği Tarih',
      '01 Ara 2026',
      'Podyumu İzle',
    ],
    [
      'nothing in the last hour',
      { CompletionTime: '2026-12-10T12:40:00' },
      'Yarışmanın Sonlanmasına',
      '',
      'Yarışmaya Katıl',
    ],
    ['no time where there is none', { CompletionTime: null }, 'Yarışmaya Kalan Süre', '', 'Yarışmaya Katıl'],
  ];
  it.each(cases)('%s', (_case, more, title, time, button) => {
    const topic = contest(more);
    expect([timeOnCard(topic, now), buttonOnCard(topic, now)]).toEqual([{ title, time }, button]);
  });
});

it.each([
  ['newcomers to the terms', {}, false, 'terms'],
  ['those who have accepted them to the form', {}, true, 'form'],
  ['those who take part to the outfits', joined, false, 'outfits'],
  ['everybody to the outfits once no more come in', { EndTime: past }, true, 'outfits'],
])('the button leads %s', (_case, more, hasAccepted, page) =>
  expect(wayInto(contest(more), hasAccepted, now)).toBe(page),
);
