import { systemConst } from '#/shell/systemConst';
import { reset } from '#/ui-kit/navigation';
import { accessWish } from './accessWish';

/** Starts again as somebody else. */
export function accessAs(partyUId: string): void {
  reset('Splash', { acr_values: accessWish(partyUId, systemConst.activeAppId) });
}
