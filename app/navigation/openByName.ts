import type { RouteName } from '../../ui-kit/navigation';
import { navigate } from '../../ui-kit/navigation';

interface DevelopmentPage {
  /** Development and tests: opens a page by its route name, without walking there. */
  brelliumOpen?: (name: RouteName, params?: object) => void;
}

if (typeof document !== 'undefined') {
  (globalThis as DevelopmentPage).brelliumOpen = (name, params) => navigate(name, params as never);
}
