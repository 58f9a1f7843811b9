import { expect, it } from 'vitest';
import { questionsOf, tagsOf } from './questions';

const questions = [
  { CommessageId: 1, HashTag: 'Puanlar', Name: 'İNTERNET PUANI', Description: '<p>Yarın yüklenir.</p>' },
  { CommessageId: 2, HashTag: 'Hesap', Name: 'Internet yok' },
  { CommessageId: 3, HashTag: 'Puanlar', Description: '<p>ISPARTA &uuml;r&uuml;n</p>' },
  { CommessageId: 4, Name: 'Without a tab' },
];

it('returns one tab per tag, in the order of the questions', () => {
  expect(tagsOf(questions)).toEqual(['Puanlar', 'Hesap', '']);
});

it.each([
  ['', [1, 3]],
  ['is', [1, 3]],
  ['internet', [1]],
  ['ısparta', [3]],
  ['isparta', [3]],
  ['yarin ', [1]],
  ['ürün', [3]],
  ['<p>', []],
  ['yok', []],
])('searches for "%s" within the tab', (query, ids) => {
  expect(questionsOf(questions, 'Puanlar', query).map(({ CommessageId }) => CommessageId)).toEqual(ids);
});
