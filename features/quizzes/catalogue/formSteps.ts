import type { ActionMeta, ActionRecord, Run, ScreenStore, StateOf, Step } from '#/data/core';
import { compare, on, onSet, onSuccess, slice } from '#/data/core';
import { myMechanicAction, myMechanicReducer } from '#/data/mechanic';
import type { FormGroup } from '#/data/records';
import { formPages } from './formPages';

const { loadCurrentUserForms, loadCurrentUserFormGroups, setActiveFormGroupId, setFormStatus, setPageNumber } =
  myMechanicAction;

/** How far somebody has got with a form, as codes joined by commas. */
export const ongoing = 'NON,CON,WTG';

/** The server's own for the first page, and asked for from the second on. */
export const pageSize = 25;

/** What a screen with a list of forms and its two menus holds in "currentInfo". */
export const formSlices = {
  // Sorted where they are kept, so that the menu and the group that opens first agree.
  formGroups: slice<FormGroup[] | null>(
    null,
    on(
      (_groups, { payload }: ActionRecord<FormGroup[] | null>) =>
        payload ? [...payload].sort((a, b) => compare(a.Ordinal, b.Ordinal)) : null,
      loadCurrentUserFormGroups,
    ),
  ),
  activeFormGroupId: myMechanicReducer.activeFormGroupId,
  activeFormStatus: myMechanicReducer.formStatuses,
  userForms: formPages,
};

export type FormListState = StateOf<{ currentInfo: typeof formSlices }>;
export type FormListSlice = FormListState['currentInfo'];

interface Rules {
  formUType: 'QUIZ' | 'SRVY' | 'REAL';
  /** Which statuses of the forms themselves belong to how far somebody has got with them. */
  statusFor?: (standing: string) => string;
}

const usualStatus = (standing: string) => (standing.includes('CON') ? 'CON' : 'CON,FIN,CMP');

/** Asks for the forms that the menus have chosen, or for nothing as long as one of the choices is open. */
function formsRequest(
  { activeFormGroupId: formGroupId, activeFormStatus: formPartyStatus }: FormListSlice,
  { formUType, statusFor = usualStatus }: Rules,
  meta: ActionMeta,
  further?: { pageNumber: number; pageSize: number },
): ActionRecord | null {
  if (!formGroupId || !formPartyStatus) return null;
  return loadCurrentUserForms.trigger(
    { formUType, formPartyStatus, status: statusFor(formPartyStatus), formGroupId, ...further },
    { ...meta, for: `${formGroupId} ${formPartyStatus}` },
  );
}

/** Every opening begins with the first group, and with what can still be played. */
export function openForms(
  store: Pick<ScreenStore, 'reset' | 'set' | 'ask'>,
  formUType: Rules['formUType'],
  standing = ongoing,
): void {
  store.reset();
  store.set(setFormStatus, standing);
  void store.ask(loadCurrentUserFormGroups, formUType);
}

/** What follows from each choice: the first group opens by itself, and every choice asks for its forms. */
export function formSteps(rules: Rules): Step[] {
  const showFirstGroup = onSuccess(loadCurrentUserFormGroups, (_groups, { state }: Run<FormListState>) => {
    const first = state.currentInfo.formGroups?.[0];
    return first && setActiveFormGroupId.trigger(first.FormGroupId);
  });
  const loadForms = (_choice: unknown, { state, meta }: Run<FormListState>) =>
    formsRequest(state.currentInfo, rules, { name: meta.name });
  const loadFurtherPage = onSet(setPageNumber, (pageNumber, { state, meta }: Run<FormListState>) =>
    pageNumber ? formsRequest(state.currentInfo, rules, { name: meta.name }, { pageNumber, pageSize }) : null,
  );
  return [showFirstGroup, onSet(setActiveFormGroupId, loadForms), onSet(setFormStatus, loadForms), loadFurtherPage];
}
