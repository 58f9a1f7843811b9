import { Platform, type ViewProps } from 'react-native';

/** Names a whole part of the screen in browsers. On phones the name would take the place of all that lies in it. */
export const landmark = (role: 'main' | 'navigation' | 'dialog', name: string | undefined): ViewProps =>
  Platform.OS === 'web' ? { role, 'aria-label': name } : {};
