import { useEffect } from 'react';
import { atom } from './atom';

type IconColor = 'light' | 'dark';

let ofScreen: IconColor = 'dark';
let darkLayers = 0;

/** The color of the clock and the battery, which has to stand out from the background. */
export const statusBarStyle = atom<IconColor>('dark');

const update = () => statusBarStyle.set(darkLayers ? 'light' : ofScreen);

/** Sets the color that suits the open screen. */
export function setScreenSigns(signs: IconColor): void {
  ofScreen = signs;
  update();
}

/** Rendered inside a dark layer that covers the screen: makes clock and battery light until it unmounts. */
export function LightSigns() {
  useEffect(() => {
    darkLayers++;
    update();
    return () => {
      darkLayers--;
      update();
    };
  }, []);
  return null;
}
