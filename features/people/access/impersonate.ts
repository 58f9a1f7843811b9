import { systemConst } from '#/shell/systemConst';
import { reset } from '#/ui-kit/navigation';
import { impersonationAcrValues } from './impersonationAcrValues';

/** Restarts the app as the impersonated user. */
export function impersonate(partyUId: string): void {
  reset('Splash', { acr_values: impersonationAcrValues(partyUId, systemConst.activeAppId) });
}
