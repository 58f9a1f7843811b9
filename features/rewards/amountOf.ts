/** The number that a text begins with; null where there is none that could be an amount. */
export function amountOf(typed: string): number | null {
  const amount = Number.parseFloat(typed);
  return Number.isFinite(amount) && amount >= 0 ? amount : null;
}
