import { Platform, type ViewProps } from 'react-native';

/** Names a region of the screen in browsers. On phones, a label would replace everything inside the view. */
export const landmark = (role: 'main' | 'navigation' | 'dialog' | 'group', name: string | undefined): ViewProps =>
  Platform.OS === 'web' ? { role, 'aria-label': name } : {};
