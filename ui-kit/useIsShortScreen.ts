import { useScreenSize } from '#/platform/screen';

const minHeight = 480;

/**
 * True in the browser of a phone in landscape, or of a laptop at 200 % zoom. Let headers scroll away there: the rows
 * below need the whole height.
 */
export const useIsShortScreen = (): boolean => useScreenSize().height < minHeight;
