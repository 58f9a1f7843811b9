/*
 * Checks the form calls against a mocked server: the query string for groups and pages, the empty
 * page after a 204, and the route of an answer, which depends on the type of the open form.
 */
import { firstValueFrom, Subject } from 'rxjs';
import { expect, it } from 'vitest';
import type { ActionRecord } from '../core/actions';
import { mockFetch } from '../core/mockFetch';
import { myMechanicAction, myMechanicApi, myMechanicEpic } from '.';

it.each([
  ['no filter', undefined, ''],
  [
    'a group and statuses',
    { formUType: 'QUIZ', formGroupId: 12, status: 'NON,CON' },
    '?formUType=QUIZ&formGroupId=12&status=NON,CON',
  ],
  ['several groups', { formUType: 'QUIZ', formGroupIds: [5, 7], pageNumber: 0 }, '?formUType=QUIZ&formGroupIds=5,7'],
  [
    'a list of one group',
    { formUType: 'QUIZ', formGroupIds: [5], pageNumber: 2 },
    '?formUType=QUIZ&formGroupId=5&pageNumber=2',
  ],
  [
    'a group and a list of one',
    { formUType: 'QUIZ', formGroupId: 12, formGroupIds: [5] },
    '?formUType=QUIZ&formGroupId=12',
  ],
  ['an empty list', { formUType: 'QUIZ', formGroupIds: [] }, '?formUType=QUIZ'],
])('requests forms with %s', (_filter, query, expected) => {
  const sent = mockFetch();
  // Nobody subscribes to the result, so this also relies on the request going out at the call
  // itself.
  myMechanicApi.getCurrentUserForms(query);
  // Compares what follows the path, which is an empty text when there is no filter.
  expect(sent[0]?.url.split('/Forms')[1]).toBe(expected);
});

it.each(['getCurrentUserFormsPrizeScores', 'getUserFormsPrizeScores'] as const)(
  'gets an empty page from %s if the server sends the status 204',
  async (name) => {
    mockFetch(204, '');
    // One payload fits both calls, since `UserUId` is needed just for the path of the second.
    const period = { beginTime: '2024-01-01', endTime: '2024-02-01', UserUId: 'u1' };
    expect(await firstValueFrom(myMechanicApi[name](period))).toMatchObject({ Data: [] });
  },
);

it.each([
  ['DUEL', 'MYFORM/SENDUSERANSWER', 0],
  ['QUIZ', 'MYMECHANIC/ANSWERQUESTION/REQUEST', 1],
  [undefined, 'MYMECHANIC/ANSWERQUESTION/REQUEST', 1],
])('sends an answer in a form of type %s as %s', (FormUType, type, requests) => {
  const sent = mockFetch();
  const record$ = new Subject<ActionRecord>();
  const records: ActionRecord[] = [];
  // Without a type the detail is null, as before a form is loaded, and the answer must still be
  // posted.
  const state = { currentInfo: { formDetail: FormUType ? { FormId: 4, FormUType } : null } };
  myMechanicEpic.answerFormQuestion(record$, { value: state }).subscribe((record) => records.push(record));
  const answer = { FormId: 4, QuestionId: 1, AnswerType: 'ANS', OptionIds: [2] };
  record$.next(myMechanicAction.answerQuestion.triggerWithName('other', answer));
  // The name 'other' must survive the replacement, or the result would lose its link to the
  // sender.
  expect(records).toEqual([{ type, payload: answer, meta: { name: 'other' } }]);
  expect(sent).toHaveLength(requests);
});
