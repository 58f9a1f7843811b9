import { systemConst } from '#/shell/systemConst';
import { reset } from '#/ui-kit/navigation';
import { accessWish } from './accessWish';

/** Restarts the app as the impersonated user. */
export function accessAs(partyUId: string): void {
  reset('Splash', { acr_values: accessWish(partyUId, systemConst.activeAppId) });
}
