import { createScreenStore, createSimpleAction, type Page, slice } from '#/data/core';
import { myMechanicAction } from '#/data/mechanic';
import type { Activity, ActivityDeclaration, ApiError } from '#/data/records';
import { analytics } from '#/platform/analytics';
import { Icon } from '#/ui-kit/base';
import { ask } from '#/ui-kit/dialog';
import { t } from '#/ui-kit/texts';

const setUnknown = createSimpleAction<string | null>('DECLARATION/SETUNKNOWN');
/** Holds the last sale whose answer was lost, for as long as the person is signed in. */
const memory = createScreenStore({ declared: { unknown: slice<string | null>(null, setUnknown) } });

/** The same to the same customer on the same day, whenever it is sent, and also once it has a code. */
const contentOf = ({ TransactionTime, ...sale }: ActivityDeclaration) =>
  JSON.stringify({ ...sale, Code: undefined, TransactionTimeCalendar: null, day: TransactionTime?.slice(0, 10) });

const isWantedAgain = () =>
  new Promise<boolean>((answer) =>
    ask({
      title: 'dialog_warning_2',
      text: 'floating_filed_again',
      positive: { text: 'floating_filed_save', onPress: () => answer(true) },
      negative: { text: 'dialog_cancel', onPress: () => answer(false) },
    }),
  );

/** How people hear that something about a sale has not been saved. */
export const failureLook = {
  title: 'settings_exit_error',
  button: 'dialog_okay_upper',
  why: ({ ErrorMessages }: ApiError) => ErrorMessages?.[0] || t('dialog_error_occurred_try_again'),
} as const;

/**
 * Declares a sale, passes it on to the manager who was chosen for it, and says what has become of it. One that may be
 * there already goes out again only after a question. Brings the code of the sale: with it, another attempt changes it
 * and adds none.
 */
export async function declare(page: Page, sale: ActivityDeclaration, goOn?: () => void): Promise<string | undefined> {
  memory.page = page;
  const { attempt, getState, set } = memory.in('declared');
  const content = contentOf(sale);
  const isAgain = getState().declared.unknown === content;
  if (isAgain && !(await isWantedAgain())) return sale.Code;

  analytics.event('saveUserActivityTransaction');
  const saved = await attempt(myMechanicAction.saveUserActivityTransaction, sale);
  const Code = (saved.isDone && saved.answer?.Data?.Code) || sale.Code;
  const PartyCode = saved.isDone && sale.Manager;
  const passedOn = PartyCode && { ...sale, Status: 'DEC', PartyUType: 'USR', PartyCode, Code };
  const end = passedOn ? await attempt(myMechanicAction.saveUserActivityPartyTransaction, passedOn) : saved;

  // With its code a sale is changed, and is there once however often it is sent.
  const isUnknown = !end.isDone && !end.refusal && (!!passedOn || !sale.Code);
  if (isUnknown || isAgain) set(setUnknown, isUnknown ? content : null);
  if (end.isDone) {
    page.tell({
      title: 'success',
      text: 'floating_filed_success',
      icon: <Icon outline="check-bold" size={50} color="PrimaryColor" />,
      button: 'dialog_okay_upper',
      buttonKind: 'positiveButton',
      onPress: goOn,
    });
  } else page.tellFailure(end, failureLook);
  return Code;
}

/** What every declaration says about its product. */
export const productValues = ({ Code = '', UnitId }: Activity) => ({
  ActorType: 'Customer',
  ActivityCode: Code,
  UnitId: UnitId ?? null,
});
