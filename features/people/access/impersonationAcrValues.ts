/** Returns the `acr_values` that make the identity server sign in as another user, in the same app. */
export function impersonationAcrValues(partyUId: string, appId: number | null): string {
  const app = appId ? ` is_imp_app:1 imp_app_id:${appId}` : '';
  return `is_imp_sub:1 imp_sub:${partyUId}${app}`;
}
