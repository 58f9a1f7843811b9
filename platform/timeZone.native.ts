import { reloadAppAsync } from 'expo';
import { onAppStateChange } from './appState';
import { whenIdle } from './whenIdle';

const ofPhone = () => Intl.DateTimeFormat().resolvedOptions().timeZone;

/**
 * Reloads the app when the user returns to it in another time zone. JavaScript dates keep the time zone in which the
 * app has started, and phones keep apps open for days.
 */
export function watchTimeZone(): void {
  // Not needed at the start.
  whenIdle(() => {
    const ofScript = ofPhone();
    onAppStateChange((state) => {
      if (state === 'active' && ofPhone() !== ofScript) void reloadAppAsync();
    });
  });
}
