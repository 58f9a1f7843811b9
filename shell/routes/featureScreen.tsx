import { createElement } from 'react';
import { ErrorBoundary } from '#/ui-kit/ErrorBoundary';
import { KeyboardAvoider } from '#/ui-kit/widgets/KeyboardAvoider';
import { type MaybeLazy, slot } from '../Feature';
import type { ScreenName } from './routes';

const cache = new Map<ScreenName, MaybeLazy & { prefetch(): Promise<void> }>();

const findScreen = (name: ScreenName): MaybeLazy | undefined =>
  slot('screens').find((screens) => screens[name])?.[name];

/** Returns a screen by its name. The component is looked up when it renders, because features register later. */
export function featureScreen(name: ScreenName) {
  const cached = cache.get(name);
  if (cached) return cached;
  const Content = (props: object) => {
    const Component = findScreen(name);
    if (!Component) throw new Error(`No feature provides the screen "${name}".`);
    return createElement(Component, props);
  };
  const Screen = (props: object) => (
    <KeyboardAvoider>
      <ErrorBoundary>
        <Content {...props} />
      </ErrorBoundary>
    </KeyboardAvoider>
  );
  Screen.displayName = name;
  const screen = Object.assign(Screen, { prefetch: async () => findScreen(name)?.prefetch?.() });
  cache.set(name, screen);
  return screen;
}
