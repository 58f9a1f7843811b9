/** What the identity server reads a wish to act as somebody from; the application that was chosen stays. */
export function accessWish(partyUId: string, appId: number | null): string {
  const app = appId ? ` is_imp_app:1 imp_app_id:${appId}` : '';
  return `is_imp_sub:1 imp_sub:${partyUId}${app}`;
}
