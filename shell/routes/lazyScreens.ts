import { lazyScreen, type ScreenComponent } from './lazyScreen';

/**
 * Creates the lazy screens of a feature, which share one module. There, each is wrapped in a function: with inline
 * requires, only the opened screen is evaluated.
 */
export function lazyScreens<Name extends string>(
  load: () => Promise<{ screens: Record<Name, () => ScreenComponent> }>,
) {
  return (name: Name) => lazyScreen(name, async () => (await load()).screens[name]());
}
