import type { NativeStackNavigationOptions } from '@react-navigation/native-stack';
import { StackHeader } from './StackHeader';

export type HeaderLook = 'default' | 'flat' | 'inverted' | 'hidden' | 'tab';

/** The options of a route: a screen can still set title, right side and title colour itself. */
export function headerOptions(look: HeaderLook): NativeStackNavigationOptions {
  if (look === 'hidden') return { headerShown: false };
  return {
    header: (props) => <StackHeader {...props} look={look} />,
    headerTransparent: look === 'inverted',
  };
}
