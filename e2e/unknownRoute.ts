/**
 * Returns, rather than throws, the error for an unopened route, keeping its `cause`.
 */
export const unknownRoute = (route: string, cause?: unknown): Error => {
  const places = 'shell/routes/routes.ts, or shell/navigation/ for tabs';
  return new Error(`The route "${route}" hasn't opened. Does this tenant have it? See ${places}.`, { cause });
};
