import type { ActionRecord, EpicApi, ScreenStore, StateOf, ScreenEpic } from '#/data/core';
import { byOrdinal, handle_successPaged, on, onSet, onSuccess, slice } from '#/data/core';
import { myMechanicAction, myMechanicReducer } from '#/data/mechanic';
import type { Form, FormGroup, PagedResult } from '#/data/records';

const { loadCurrentUserForms, loadCurrentUserFormGroups, setActiveFormGroupId, setFormStatus } = myMechanicAction;

/** How far somebody has got with a form, as codes joined by commas. */
export const ongoing = 'NON,CON,WTG';

/** What a screen with a list of forms and its two menus holds in "currentInfo". */
export const formSlices = {
  // Sorted where they are kept, so that the menu and the group that opens first agree.
  formGroups: slice<FormGroup[] | null>(
    null,
    on(
      (_groups, { payload }: ActionRecord<FormGroup[] | null>) => (payload ? [...payload].sort(byOrdinal) : null),
      loadCurrentUserFormGroups,
    ),
  ),
  activeFormGroupId: myMechanicReducer.activeFormGroupId,
  activeFormStatus: myMechanicReducer.formStatuses,
  userForms: slice<PagedResult<Form> | null>(null, on(handle_successPaged, loadCurrentUserForms)),
};

export type FormListState = StateOf<{ currentInfo: typeof formSlices }>;
export type FormListSlice = FormListState['currentInfo'];

interface Rules {
  formUType: 'QUIZ' | 'SRVY' | 'REAL';
  /** Which statuses of the forms themselves belong to how far somebody has got with them. */
  statusFor?: (standing: string) => string;
}

const defaultStatus = (standing: string) => (standing.includes('CON') ? 'CON' : 'CON,FIN,CMP');

/** Asks for the forms that the menus have chosen, or for nothing as long as one of the choices is open. */
function formsRequest(
  { activeFormGroupId: formGroupId, activeFormStatus: formPartyStatus }: FormListSlice,
  { formUType, statusFor = defaultStatus }: Rules,
): ActionRecord | null {
  if (!formGroupId || !formPartyStatus) return null;
  const status = statusFor(formPartyStatus);
  return loadCurrentUserForms.trigger({ formUType, formPartyStatus, status, formGroupId });
}

/** Every opening begins with the first group, and with what can still be played. */
export function openForms(
  store: Pick<ScreenStore, 'set' | 'sendRequest'>,
  formUType: Rules['formUType'],
  standing = ongoing,
): void {
  store.set(setFormStatus, standing);
  void store.sendRequest(loadCurrentUserFormGroups, formUType);
}

/** What follows from each choice: the first group opens by itself, and every choice asks for its forms. */
export function formEpics(rules: Rules): ScreenEpic[] {
  const showFirstGroup = onSuccess(loadCurrentUserFormGroups, (_groups, { state }: EpicApi<FormListState>) => {
    const first = state.currentInfo.formGroups?.[0];
    return first && setActiveFormGroupId.trigger(first.FormGroupId);
  });
  const loadForms = (_choice: unknown, { state }: EpicApi<FormListState>) => formsRequest(state.currentInfo, rules);
  return [showFirstGroup, onSet(setActiveFormGroupId, loadForms), onSet(setFormStatus, loadForms)];
}
