import { expect, it } from 'vitest';
import { formIdOf } from './formIdOf';
import { screenForLink } from './screenForLink';

const mission = (name: string) => ({ route: 'MissionDetail', params: { missionid: 5, name } });

it.each([
  ['brellium://duels/42', 'E', 'Solvar', { route: 'Quiz', params: { FormId: 42 } }],
  ['brellium://forms/7/QUIZ', 'T', 'Demo', { route: 'StartQuiz', params: { formId: 7, formUType: 'QUIZ' } }],
  ['brellium://forms/7', 'E', 'Solvar', { route: 'StartQuiz', params: { formId: 7 } }],
  ['brellium://forms/9007199254740993', 'E', 'Solvar', { route: 'StartQuiz', params: { formId: '9007199254740993' } }],
  ['brellium://forms/007', 'E', 'Solvar', { route: 'StartQuiz', params: { formId: '007' } }],
  ['brellium://pdf/view/aBc', 'V', 'Dunmar', { route: 'PDFView', params: { blobId: 'aBc' } }],
  ['brellium://pdf/view/aBc', 'E', 'Solvar', null],
  ['solvar://Profile/U%201', 'E', 'Solvar', { route: 'Profile', params: { userUId: 'U 1' } }],
  ['brellium://changePassword', 'T', 'Demo', { route: 'ChangePassword', params: {} }],
  ['dunmar://changePassword', 'V', 'Dunmar', null],
  ['brellium://market', 'T', 'Demo', null],
  ['brellium://main/market', 'T', 'Demo', { route: 'Main', tab: 'Market' }],
  [' velmora://badges ', 'T', 'Velmora', { route: 'Badges', params: {} }],
  ['velmora://badges', 'T', 'VelmoraTest', null],
  ['https://brellium.test/badges', 'T', 'Demo', null],
  ['brellium://missiondetail/5/7/24 Destek', 'E', 'Solvar', mission('7/24 Destek')],
  ['brellium://missiondetail/5/%90 Memnuniyet', 'T', 'Demo', mission('%90 Memnuniyet')],
  ['brellium://missiondetail/5', 'T', 'Demo', null],
] as const)('resolves %s in root %s of %s', (url, root, themeKey, screen) => {
  expect(screenForLink(url, root, themeKey)).toEqual(screen);
});

it.each([
  ['brellium://duels/42', '42'],
  ['brellium://duels?formid=42&x=1', '42'],
  ['brellium://duels/formid=42', '42'],
  ['brellium://forms/7/QUIZ', '7'],
  ['brellium://duels', null],
])('finds the form id in %s: %s', (url, id) => {
  expect(formIdOf(url)).toBe(id);
});
