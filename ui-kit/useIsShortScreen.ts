import { useScreenSize } from '#/platform/screen';

const minHeight = 480;

/**
 * True on a phone in landscape, or in a laptop's window at 200 % zoom. Let headers scroll away there: the rows below
 * need the whole height.
 */
export const useIsShortScreen = (): boolean => useScreenSize().height < minHeight;
