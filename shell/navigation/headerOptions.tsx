import type { NativeStackHeaderProps, NativeStackNavigationOptions } from '@react-navigation/native-stack';
import { lazyHook } from '#/ui-kit/base/lazyHook';

/** "untitled" leaves the title to browsers and screen readers. */
export type HeaderVariant = 'default' | 'flat' | 'inverted' | 'untitled' | 'hidden' | 'tab';

const useStackHeader = lazyHook(async () => (await import('./StackHeader')).StackHeader);

/** The first pages have no header, those that follow want it at once. */
export const prefetchHeader = useStackHeader.prefetch;

function LaterHeader(props: NativeStackHeaderProps & { variant: HeaderVariant }) {
  const StackHeader = useStackHeader();
  return StackHeader && <StackHeader {...props} />;
}

/** The options of a route: a screen can still set title, right side and title colour itself. */
export function headerOptions(variant: HeaderVariant): NativeStackNavigationOptions {
  if (variant === 'hidden') return { headerShown: false };
  return {
    header: (props) => <LaterHeader {...props} variant={variant} />,
    headerTransparent: variant === 'inverted',
    headerTitle: variant === 'untitled' ? '' : undefined,
  };
}
