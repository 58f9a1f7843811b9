import { byOrdinal, onSuccess } from '#/data/core';
import { myMechanicAction } from '#/data/mechanic';
import { keyValueStore } from '#/platform/keyValueStore';
import { systemConst } from '#/shell/systemConst';

const { loadCurrentUserFormGroups, loadCurrentUserForms } = myMechanicAction;

const openFirstGroup = onSuccess(loadCurrentUserFormGroups, (groups) => {
  const [first] = [...(groups ?? [])].sort(byOrdinal);
  if (!first) return null;
  const query = {
    formUType: 'SRVY',
    formPartyStatus: 'NON,CON,WTG,CMP',
    status: 'CON',
    formGroupId: first.FormGroupId,
  };
  return loadCurrentUserForms.triggerWithName('currentInfo', query);
});

/** With a new survey, its tile on the home page introduces it once more. */
async function noteSurvey(formId: string): Promise<void> {
  const { DevidiFormId, IsShowDevidiDescription } = systemConst;
  if ((await keyValueStore.get(DevidiFormId)) === formId) return;
  await keyValueStore.set(DevidiFormId, formId);
  await keyValueStore.set(IsShowDevidiDescription, 'false');
}

const compareSurvey = onSuccess(loadCurrentUserForms, (page) => {
  const [first] = page?.Data ?? [];
  // What cannot be noted is found new at the next start.
  if (first) noteSurvey(String(first.FormId)).catch(() => undefined);
});

export const surveyEpics = [openFirstGroup, compareSurvey];
