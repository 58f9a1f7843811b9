import { useScreenSize } from '#/platform/screen';

const minHeight = 480;

/**
 * On a phone that lies on its side, or in a laptop's window at 200 % zoom, the rows of a list need all the room that there
 * is: what usually stands above them scrolls away with them.
 */
export const useIsShortScreen = (): boolean => useScreenSize().height < minHeight;
