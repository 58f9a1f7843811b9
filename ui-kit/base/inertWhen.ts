import { Platform } from 'react-native';

/** Keeps keyboards and screen readers out of a view that is still visible. */
export const inertWhen = (isOut: boolean) => ({ inert: isOut, 'aria-hidden': isOut });

/** For a screen below another one. It keeps its size, without which its lists would lose their scroll position. */
export const hiddenStyle = Platform.select({ web: { visibility: 'hidden' } as object, default: {} });
