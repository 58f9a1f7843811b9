import { expect, it } from 'vitest';
import { ticketTopics } from './ticketTopics';

const categories = [
  { CategoryId: 3, Name: 'Puan', ParentCategoryId: 2, Ordinal: 2 },
  { CategoryId: 2, Name: 'Sorun', ParentCategoryId: null, Ordinal: 2 },
  { CategoryId: 4, Name: 'Hata', ParentCategoryId: 2, Ordinal: 1 },
  { CategoryId: 1, Name: 'Öneri', ParentCategoryId: '0', Ordinal: 1 },
];

it.each([
  ['the first topic by default', undefined, { topic: 'Öneri', subTopics: [], subTopic: undefined, chosen: 'Öneri' }],
  ['a topic', 2, { topic: 'Sorun', subTopics: ['Hata', 'Puan'], subTopic: undefined, chosen: 'Sorun' }],
  ['a subtopic from a link', '3', { topic: 'Sorun', subTopics: ['Hata', 'Puan'], subTopic: 'Puan', chosen: 'Puan' }],
  [
    'the first topic instead of a deleted one',
    9,
    { topic: 'Öneri', subTopics: [], subTopic: undefined, chosen: 'Öneri' },
  ],
])('selects %s', (_case, chosenId, wanted) => {
  const { topic, subTopics, subTopic, chosen } = ticketTopics(categories, chosenId);
  const names = { topic: topic?.Name, subTopic: subTopic?.Name, chosen: chosen?.Name };
  expect({ ...names, subTopics: subTopics.map(({ Name }) => Name) }).toEqual(wanted);
});
