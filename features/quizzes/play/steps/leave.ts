import { activeRouteName, navigate, navigateBack, type RouteName } from '#/ui-kit/navigation';
import type { RouteParams } from '#/ui-kit/navigation';

/** One step back, unless somebody has gone on in the meantime. */
export function leaveQuiz(): void {
  if (activeRouteName() === 'Quiz') navigateBack();
}

/** To how it ended. The way back from there leads neither to the played questions nor to their start. */
export function leaveFor<Name extends RouteName>(name: Name, params: RouteParams<Name>): void {
  const route = activeRouteName();
  if (route === 'Quiz' || route === 'StartQuiz') navigateBack();
  navigate(name, params);
}
