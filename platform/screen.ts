import { Dimensions, useWindowDimensions, type ViewInstance } from 'react-native';

/** In wider browser windows, the app is a column of this width. public/index.html has the same value. */
export const maxScreenWidth = 480;

export interface Size {
  width: number;
  height: number;
}

/** In points, from the upper left corner of the screen. */
export interface Box extends Size {
  x: number;
  y: number;
}

const columnIn = ({ width, height }: Size): Size => ({ width: Math.min(width, maxScreenWidth), height });

/** Returns the size of the phone's screen, or of the app's column in a wide browser window. */
export function useScreenSize(): Size {
  return columnIn(useWindowDimensions());
}

/** Layouts would break with larger text. */
export const maxFontScale = 1.3;

/** Returns the font scale that the user has set, which may exceed `maxFontScale`. */
export const useSystemFontScale = () => useWindowDimensions().fontScale;

/** Returns the font scale that the app's texts have. */
export const useFontScale = () => Math.min(maxFontScale, useSystemFontScale());

/** Like `useScreenSize`, for code outside components. */
export const screenSize = (): Size => columnIn(Dimensions.get('window'));

/** Calls back with the position and size of a view on that screen. */
export function measureOnScreen(view: ViewInstance | null, callback: (place: Box) => void): void {
  view?.measureInWindow((x, y, width, height) => {
    const beside = (Dimensions.get('window').width - screenSize().width) / 2;
    callback({ x: x - beside, y, width, height });
  });
}
