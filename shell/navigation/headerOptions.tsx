import type { NativeStackHeaderProps, NativeStackNavigationOptions } from '@react-navigation/native-stack';
import { lazyHook } from '#/ui-kit/base/lazyHook';

/** With "untitled", only browsers and screen readers use the title. */
export type HeaderVariant = 'default' | 'flat' | 'inverted' | 'untitled' | 'hidden' | 'tab';

const useStackHeader = lazyHook(async () => (await import('./StackHeader')).StackHeader);

/** The first screens have no header, but the next ones need it at once. */
export const prefetchHeader = useStackHeader.prefetch;

function LazyHeader(props: NativeStackHeaderProps & { variant: HeaderVariant }) {
  const StackHeader = useStackHeader();
  return StackHeader && <StackHeader {...props} />;
}

/** Returns the header options of a route. A screen can still set its title, title color and right side. */
export function headerOptions(variant: HeaderVariant): NativeStackNavigationOptions {
  if (variant === 'hidden') return { headerShown: false };
  return {
    header: (props) => <LazyHeader {...props} variant={variant} />,
    headerTransparent: variant === 'inverted',
    headerTitle: variant === 'untitled' ? '' : undefined,
  };
}
