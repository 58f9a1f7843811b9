import { Platform } from 'react-native';

/** For what is still drawn but not to be used: the keyboard and screen readers pass over it. */
export const inertWhen = (isOut: boolean) => ({ inert: isOut, 'aria-hidden': isOut });

/** For a page below another one. It keeps its size: a list that loses it forgets how far it has been scrolled. */
export const hiddenStyle = Platform.select({ web: { visibility: 'hidden' } as object, default: {} });
