import { byOrdinal, onSuccess } from '#/data/core';
import { myMechanicAction } from '#/data/mechanic';
import { keyValueStore } from '#/platform/keyValueStore';
import { systemConst } from '#/shell/systemConst';

const { loadCurrentUserFormGroups, loadCurrentUserForms } = myMechanicAction;

const loadFirstGroup = onSuccess(loadCurrentUserFormGroups, (groups) => {
  const [first] = [...(groups ?? [])].sort(byOrdinal);
  if (!first) return null;
  const query = {
    formUType: 'SRVY',
    formPartyStatus: 'NON,CON,WTG,CMP',
    status: 'CON',
    formGroupId: first.FormGroupId,
  };
  return loadCurrentUserForms.trigger(query);
});

/** Makes the survey tile show its introduction again when there is a new survey. */
async function resetIntroduction(formId: string): Promise<void> {
  const { DevidiFormId, IsShowDevidiDescription } = systemConst;
  if ((await keyValueStore.get(DevidiFormId)) === formId) return;
  await keyValueStore.set(DevidiFormId, formId);
  await keyValueStore.set(IsShowDevidiDescription, 'false');
}

const checkForNewSurvey = onSuccess(loadCurrentUserForms, (page) => {
  const [first] = page?.Data ?? [];
  // If the device can't store it, the survey counts as new again at the next start.
  if (first) resetIntroduction(String(first.FormId)).catch(() => undefined);
});

export const surveyEpics = [loadFirstGroup, checkForNewSurvey];
