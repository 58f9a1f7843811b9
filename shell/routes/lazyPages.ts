import { lazyScreen, type Page } from './lazyScreen';

/**
 * The pages of a feature, whose one module is loaded when the first of them is opened. That has them behind functions, so
 * that only the one that is opened runs.
 */
export function lazyPages<Name extends string>(load: () => Promise<{ pages: Record<Name, () => Page> }>) {
  return (name: Name) => lazyScreen(name, async () => (await load()).pages[name]());
}
