import { lazyScreen } from './lazyScreen';

/** The pages of a feature, whose one module is loaded when the first of them is opened. */
export function lazyPages<M>(load: () => Promise<M>) {
  return <K extends keyof M>(name: K) => lazyScreen(load, name);
}
