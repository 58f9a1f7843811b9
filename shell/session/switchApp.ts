import { reset } from '#/ui-kit/navigation';
import { systemConst } from '../systemConst';

/** Starts again in another application of the same person. */
export function switchApp(appId: string | number): void {
  systemConst.activeAppId = Number(appId);
  reset('Splash', { acr_values: `is_imp_app:1 imp_app_id:${appId}` });
}

/** Back to the application and the person of before, where the identity server refuses the new ones. */
export function switchBack(): void {
  const { acrValues } = systemConst;
  const [, appId] = acrValues?.match(/\bimp_app_id:(\d+)/) ?? [];
  systemConst.activeAppId = appId ? Number(appId) : null;
  reset('Splash', acrValues ? { acr_values: acrValues } : {});
}
