import { Dimensions, useWindowDimensions, type ViewInstance } from 'react-native';

/** Wider than any phone. In a wider window the application is a column of this width; see also public/index.html. */
export const maxScreenWidth = 480;

export interface Size {
  width: number;
  height: number;
}

/** A place on the screen, in points from its upper left corner. */
export interface Box extends Size {
  x: number;
  y: number;
}

const columnIn = ({ width, height }: Size): Size => ({ width: Math.min(width, maxScreenWidth), height });

/** The size of what the application is drawn on: a phone's screen, or the column in the middle of a wide window. */
export function useScreenSize(): Size {
  return columnIn(useWindowDimensions());
}

/** Beyond this, the layouts no longer hold. */
export const maxFontScale = 1.3;

/** How much larger than usual the user wants letters. */
export const useSystemFontScale = () => useWindowDimensions().fontScale;

/** How much larger than usual letters are drawn. */
export const useFontScale = () => Math.min(maxFontScale, useSystemFontScale());

/** The same, for what is not drawn. */
export const screenSize = (): Size => columnIn(Dimensions.get('window'));

/** Tells where on that screen something stands. */
export function measureOnScreen(view: ViewInstance | null, callback: (place: Box) => void): void {
  view?.measureInWindow((x, y, width, height) => {
    const beside = (Dimensions.get('window').width - screenSize().width) / 2;
    callback({ x: x - beside, y, width, height });
  });
}
