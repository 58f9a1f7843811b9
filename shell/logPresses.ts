import { analytics } from '#/platform/analytics';
import { setPressLogger } from '#/ui-kit/base';

/** Every press of a labelled control becomes an event. Labels with a digit carry the id of a single thing. */
export function logPresses(): void {
  setPressLogger((label, details) => {
    if (!/\d/.test(label)) analytics.event(label, details && parametersOf(details));
  });
}

/** Leaves out what is not there, as the analytics service knows no such values. */
function parametersOf(details: object): Record<string, unknown> {
  return Object.fromEntries(Object.entries(details).filter(([, value]) => value !== undefined));
}
