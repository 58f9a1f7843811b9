import { type AnyPage, triggerFor } from './furtherPages';
import { subjectOf } from './subjectOf';

/** Whether two pages answer the same: asked for with the same words, whichever of its pages each of them is. */
export function isSameQuestion(one: AnyPage, other: AnyPage): boolean {
  const [a, b] = [triggerFor(one, 1), triggerFor(other, 1)];
  return a?.type === b?.type && a?.meta?.for === b?.meta?.for && subjectOf(a?.payload) === subjectOf(b?.payload);
}
