import type { NativeStackHeaderProps, NativeStackNavigationOptions } from '@react-navigation/native-stack';
import { lazyHook } from '#/ui-kit/base/lazyHook';

/** "untitled" leaves the title to browsers and screen readers. */
export type HeaderLook = 'default' | 'flat' | 'inverted' | 'untitled' | 'hidden' | 'tab';

const useStackHeader = lazyHook(async () => (await import('./StackHeader')).StackHeader);

/** The first pages have no header, those that follow want it at once. */
export const fetchHeader = useStackHeader.prefetch;

function LaterHeader(props: NativeStackHeaderProps & { look: HeaderLook }) {
  const StackHeader = useStackHeader();
  return StackHeader && <StackHeader {...props} />;
}

/** The options of a route: a screen can still set title, right side and title colour itself. */
export function headerOptions(look: HeaderLook): NativeStackNavigationOptions {
  if (look === 'hidden') return { headerShown: false };
  return {
    header: (props) => <LaterHeader {...props} look={look} />,
    headerTransparent: look === 'inverted',
    headerTitle: look === 'untitled' ? '' : undefined,
  };
}
