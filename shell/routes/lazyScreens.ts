import { lazyScreen, type ScreenComponent } from './lazyScreen';

/**
 * The pages of a feature, whose one module is loaded when the first of them is opened. That has them behind functions, so
 * that only the one that is opened runs.
 */
export function lazyScreens<Name extends string>(
  load: () => Promise<{ screens: Record<Name, () => ScreenComponent> }>,
) {
  return (name: Name) => lazyScreen(name, async () => (await load()).screens[name]());
}
