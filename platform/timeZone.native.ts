import { reloadAppAsync } from 'expo';
import { onAppStateChange } from './appState';
import { whenIdle } from './whenIdle';

const ofPhone = () => Intl.DateTimeFormat().resolvedOptions().timeZone;

/**
 * A phone's engine counts hours as it was usual where it has started, and phones keep applications for days. Whoever opens
 * one again after a journey finds it started anew, or they would read wrong hours.
 */
export function watchTimeZone(): void {
  // Nobody waits for this at the start.
  whenIdle(() => {
    const ofScript = ofPhone();
    onAppStateChange((state) => {
      if (state === 'active' && ofPhone() !== ofScript) void reloadAppAsync();
    });
  });
}
