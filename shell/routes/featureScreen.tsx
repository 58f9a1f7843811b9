import { createElement } from 'react';
import { ErrorBoundary } from '#/ui-kit/ErrorBoundary';
import { KeyboardAvoider } from '#/ui-kit/widgets/KeyboardAvoider';
import { type MaybeLazy, slot } from '../Feature';
import type { ScreenName } from './routes';

const screens = new Map<ScreenName, MaybeLazy & { prefetch(): Promise<void> }>();

const find = (name: ScreenName): MaybeLazy | undefined => slot('screens').find((own) => own[name])?.[name];

/** Returns a screen by its name. The component is looked up when it renders, because features register later. */
export function featureScreen(name: ScreenName) {
  const known = screens.get(name);
  if (known) return known;
  const Found = (props: object) => {
    const one = find(name);
    if (!one) throw new Error(`No feature has the page "${name}".`);
    return createElement(one, props);
  };
  const Screen = (props: object) => (
    <KeyboardAvoider>
      <ErrorBoundary>
        <Found {...props} />
      </ErrorBoundary>
    </KeyboardAvoider>
  );
  Screen.displayName = name;
  const made = Object.assign(Screen, { prefetch: async () => find(name)?.prefetch?.() });
  screens.set(name, made);
  return made;
}
