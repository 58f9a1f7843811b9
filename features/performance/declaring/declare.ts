import { firstValueFrom } from 'rxjs';
import { refusalOf } from '#/data/core';
import { myMechanicApi } from '#/data/mechanic';
import type { Activity, ActivityDeclaration } from '#/data/records';
import { analytics } from '#/platform/analytics';
import { t } from '#/ui-kit/texts';

/** How far a declaration has come. With the code of one that is saved, another attempt changes it and adds none. */
export interface Outcome {
  code?: string;
  /** What stood in the way, in words; null when all went well. */
  problem: string | null;
}

function problemOf(error: unknown, code: string | undefined): string {
  const refusal = refusalOf(error);
  // One without a code may be there already, and another attempt would add a second one.
  if (!refusal && !code) return t('sent_unknown');
  return refusal?.ErrorMessages?.[0] || t('dialog_error_occurred_try_again');
}

/** Saves what has been sold, and passes it on to the manager who was chosen for it. */
export async function declare(values: ActivityDeclaration): Promise<Outcome> {
  const { Manager } = values;
  let { Code: code } = values;
  analytics.event('saveUserActivityTransaction');
  try {
    const saved = await firstValueFrom(myMechanicApi.saveUserActivityTransaction(values));
    code = saved?.Data?.Code ?? code;
    if (!Manager) return { code, problem: null };
    const forwarding = { ...values, Status: 'DEC', PartyUType: 'USR', PartyCode: Manager, Code: code };
    await firstValueFrom(myMechanicApi.saveUserActivityPartyTransaction(forwarding));
    return { code, problem: null };
  } catch (error) {
    return { code, problem: problemOf(error, code) };
  }
}

/** What every declaration says about its product. */
export const productValues = ({ Code = '', UnitId }: Activity) => ({
  ActorType: 'Customer',
  ActivityCode: Code,
  UnitId: UnitId ?? null,
});
