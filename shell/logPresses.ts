import { analytics } from '#/platform/analytics';
import { setPressLogger } from '#/ui-kit/base';

function parametersIn(value: string | undefined): Record<string, unknown> | undefined {
  if (!value) return undefined;
  try {
    const parameters = JSON.parse(value) as unknown;
    return parameters && typeof parameters === 'object' ? (parameters as Record<string, unknown>) : undefined;
  } catch {
    return undefined;
  }
}

/** Every press of a labelled control becomes an event. Labels with a digit carry the id of a single thing. */
export function logPresses(): void {
  setPressLogger((label, value) => {
    if (!/\d/.test(label)) analytics.event(label, parametersIn(value));
  });
}
