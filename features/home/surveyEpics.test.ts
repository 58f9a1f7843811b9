/*
 * Runs `surveyEpics` in a screen store and reads their effect from the key-value store. A
 * dispatched success action takes the place of a server's answer. The steps build on each other,
 * as each answer is compared with the form id stored by an earlier one.
 */
import { expect, it, vi } from 'vitest';
import { createScreenStore } from '#/data/core';
import { myMechanicAction } from '#/data/mechanic';
import type { Form, PagedResult } from '#/data/records';
import { keyValueStore } from '#/platform/keyValueStore';
import { systemConst } from '#/shell/systemConst';
import { homeSlices } from './homeSlices';
import { surveyEpics } from './surveyEpics';

it('shows the introduction again only for a new survey', async () => {
  const store = createScreenStore(homeSlices, surveyEpics);
  const isKnown = () => keyValueStore.get(systemConst.IsShowDevidiDescription);
  const answer = (FormId: number) => {
    const page = { Data: [{ FormId }] } as PagedResult<Form>;
    store.dispatch(myMechanicAction.loadCurrentUserForms.successWithName('currentInfo', page));
  };
  // No id 7 has been stored yet, so this survey counts as new.
  answer(7);
  await vi.waitFor(async () => expect(await isKnown()).toBe('false'));
  // The same mark that the tile sets after its introduction.
  await keyValueStore.set(systemConst.IsShowDevidiDescription, 'true');
  answer(7);
  // No change is expected here, so there is nothing that `waitFor` could wait for.
  await keyValueStore.get(systemConst.DevidiFormId);
  expect(await isKnown()).toBe('true');
  answer(8);
  await vi.waitFor(async () => expect(await isKnown()).toBe('false'));
});
