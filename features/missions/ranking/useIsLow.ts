import { useScreenSize } from '#/platform/screen';

const leastHeight = 480;

/**
 * On a phone that lies on its side, or in a laptop's window at 200 % zoom, a ranking needs all the room that there is:
 * what usually stands above its rows scrolls away with them.
 */
export const useIsLow = (): boolean => useScreenSize().height < leastHeight;
