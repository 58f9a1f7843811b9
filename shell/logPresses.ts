import { analytics } from '#/platform/analytics';
import { setPressLogger } from '#/ui-kit/base';

/** Logs presses for analytics. Event names with a digit contain an id, so each of them would count as another event. */
export function logPresses(): void {
  setPressLogger((eventName, eventParams) => {
    if (!/\d/.test(eventName)) analytics.event(eventName, eventParams && parametersOf(eventParams));
  });
}

/** The analytics service doesn't accept undefined values. */
function parametersOf(eventParams: object): Record<string, unknown> {
  return Object.fromEntries(Object.entries(eventParams).filter(([, value]) => value !== undefined));
}
