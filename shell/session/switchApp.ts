import { reset } from '#/ui-kit/navigation';
import { systemConst } from '../systemConst';

/** Starts again in another application of the same person. */
export function switchApp(appId: string | number): void {
  systemConst.activeAppId = Number(appId);
  reset('Splash', { acr_values: `is_imp_app:1 imp_app_id:${appId}` });
}
