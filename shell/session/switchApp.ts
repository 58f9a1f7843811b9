import { reset } from '#/ui-kit/navigation';
import { systemConst } from '../systemConst';

/** Restarts with another app of the same user. */
export function switchApp(appId: string | number): void {
  systemConst.activeAppId = Number(appId);
  reset('Splash', { acr_values: `is_imp_app:1 imp_app_id:${appId}` });
}

/** Returns to the previous app and user after the identity server has refused a switch. */
export function switchBack(): void {
  const { acrValues } = systemConst;
  const [, appId] = acrValues?.match(/\bimp_app_id:(\d+)/) ?? [];
  systemConst.activeAppId = appId ? Number(appId) : null;
  reset('Splash', acrValues ? { acr_values: acrValues } : {});
}
