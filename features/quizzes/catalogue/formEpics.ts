import type { ActionRecord, EpicApi, ScreenStore, StateOf, ScreenEpic } from '#/data/core';
import { byOrdinal, handle_successPaged, on, onSet, onSuccess, reducer } from '#/data/core';
import { myMechanicAction, myMechanicReducer } from '#/data/mechanic';
import type { Form, FormGroup, PagedResult } from '#/data/records';

const { loadCurrentUserForms, loadCurrentUserFormGroups, setActiveFormGroupId, setFormStatus } = myMechanicAction;

/** The statuses of forms that the user can still play, separated by commas. */
export const openStatuses = 'NON,CON,WTG';

/** The `currentInfo` slice of screens with a list of forms and its two menus. */
export const formSlices = {
  // Sorted here, so that the first group of the menu is also the one that is selected first.
  formGroups: reducer<FormGroup[] | null>(
    null,
    on(
      (_groups, { payload }: ActionRecord<FormGroup[] | null>) => (payload ? [...payload].sort(byOrdinal) : null),
      loadCurrentUserFormGroups,
    ),
  ),
  activeFormGroupId: myMechanicReducer.activeFormGroupId,
  activeFormStatus: myMechanicReducer.formStatuses,
  userForms: reducer<PagedResult<Form> | null>(null, on(handle_successPaged, loadCurrentUserForms)),
};

export type FormListState = StateOf<{ currentInfo: typeof formSlices }>;
export type FormListSlice = FormListState['currentInfo'];

interface Rules {
  formUType: 'QUIZ' | 'SRVY' | 'REAL';
  /** Returns the statuses of forms that belong to a status of the user. */
  statusFor?: (userStatus: string) => string;
}

const defaultStatus = (userStatus: string) => (userStatus.includes('CON') ? 'CON' : 'CON,FIN,CMP');

/** Returns the request for the selected forms, or null until both menus have a selection. */
function formsRequest(
  { activeFormGroupId: formGroupId, activeFormStatus: formPartyStatus }: FormListSlice,
  { formUType, statusFor = defaultStatus }: Rules,
): ActionRecord | null {
  if (!formGroupId || !formPartyStatus) return null;
  const status = statusFor(formPartyStatus);
  return loadCurrentUserForms.trigger({ formUType, formPartyStatus, status, formGroupId });
}

/** Sets the status filter and loads the groups. The first group is then selected. */
export function openForms(
  store: Pick<ScreenStore, 'set' | 'sendRequest'>,
  formUType: Rules['formUType'],
  userStatus = openStatuses,
): void {
  store.set(setFormStatus, userStatus);
  void store.sendRequest(loadCurrentUserFormGroups, formUType);
}

/** Returns epics that select the first group, and load the forms after each selection. */
export function formEpics(rules: Rules): ScreenEpic[] {
  const showFirstGroup = onSuccess(loadCurrentUserFormGroups, (_groups, { state }: EpicApi<FormListState>) => {
    const first = state.currentInfo.formGroups?.[0];
    return first && setActiveFormGroupId.trigger(first.FormGroupId);
  });
  const loadForms = (_choice: unknown, { state }: EpicApi<FormListState>) => formsRequest(state.currentInfo, rules);
  return [showFirstGroup, onSet(setActiveFormGroupId, loadForms), onSet(setFormStatus, loadForms)];
}
