import { firstValueFrom } from 'rxjs';
import { createScreenStore, createSimpleAction, refusalOf, slice, tokenClaims } from '#/data/core';
import { myMechanicApi } from '#/data/mechanic';
import type { Activity, ActivityDeclaration } from '#/data/records';
import { analytics } from '#/platform/analytics';
import { ask } from '#/ui-kit/dialog';
import { t } from '#/ui-kit/texts';

/** How far a declaration has come. With the code of one that is saved, another attempt changes it and adds none. */
export interface Outcome {
  code?: string;
  /** What stood in the way, in words; null when all went well. */
  problem: string | null;
  /** It may be there already, and another attempt would add a second one. */
  isUnknown?: boolean;
}

const setUnknown = createSimpleAction<string | null>('DECLARATION/SETUNKNOWN');
/** Holds the last sale whose answer was lost, for as long as the person is signed in. */
const memory = createScreenStore({ declared: { unknown: slice<string | null>(null, setUnknown) } });

/** The same to the same customer on the same day, whenever it is sent, and also once it has a code. */
const contentOf = ({ TransactionTime, ...sale }: ActivityDeclaration) =>
  JSON.stringify({ ...sale, Code: undefined, TransactionTimeCalendar: null, day: TransactionTime?.slice(0, 10) });

/** Declares a sale. One that may be there already goes out again only after a question. */
export async function declare(values: ActivityDeclaration, onEnd: (outcome: Outcome) => void): Promise<void> {
  const content = contentOf(values);
  const isAgain = memory.getState().declared.unknown === content;
  if (isAgain && !(await isWantedAgain())) return;
  const seller = tokenClaims()?.sub;
  const outcome = await save(values);
  // Somebody else may be there by now.
  if (tokenClaims()?.sub !== seller) return;
  if (outcome.isUnknown || isAgain) memory.set(setUnknown, outcome.isUnknown ? content : null);
  onEnd(outcome);
}

const isWantedAgain = () =>
  new Promise<boolean>((answer) =>
    ask({
      title: 'dialog_warning_2',
      text: 'floating_filed_again',
      positive: { text: 'floating_filed_save', onPress: () => answer(true) },
      negative: { text: 'dialog_cancel', onPress: () => answer(false) },
    }),
  );

/** Saves what has been sold, and passes it on to the manager who was chosen for it. */
async function save(values: ActivityDeclaration): Promise<Outcome> {
  const { Manager } = values;
  let { Code: code } = values;
  // With its code a sale is changed, and is there once however often it is sent.
  let wouldDouble = !code;
  analytics.event('saveUserActivityTransaction');
  try {
    const saved = await firstValueFrom(myMechanicApi.saveUserActivityTransaction(values));
    code = saved?.Data?.Code ?? code;
    if (!Manager) return { code, problem: null };
    wouldDouble = true;
    const forwarding = { ...values, Status: 'DEC', PartyUType: 'USR', PartyCode: Manager, Code: code };
    await firstValueFrom(myMechanicApi.saveUserActivityPartyTransaction(forwarding));
    return { code, problem: null };
  } catch (error) {
    const refusal = refusalOf(error);
    if (!refusal) return { code, problem: t('sent_unknown'), isUnknown: wouldDouble };
    return { code, problem: refusal.ErrorMessages?.[0] || t('dialog_error_occurred_try_again') };
  }
}

/** What every declaration says about its product. */
export const productValues = ({ Code = '', UnitId }: Activity) => ({
  ActorType: 'Customer',
  ActivityCode: Code,
  UnitId: UnitId ?? null,
});
