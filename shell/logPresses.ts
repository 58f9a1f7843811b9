import { analytics } from '#/platform/analytics';
import { setPressLogger } from '#/ui-kit/base';

/** Every press of a labelled control becomes an event. Labels with a digit carry the id of a single thing. */
export function logPresses(): void {
  setPressLogger((eventName, eventParams) => {
    if (!/\d/.test(eventName)) analytics.event(eventName, eventParams && parametersOf(eventParams));
  });
}

/** Leaves out what is not there, as the analytics service knows no such values. */
function parametersOf(eventParams: object): Record<string, unknown> {
  return Object.fromEntries(Object.entries(eventParams).filter(([, value]) => value !== undefined));
}
