import { useEffect } from 'react';
import { atom } from './atom';

type IconColor = 'light' | 'dark';

let screenIconColor: IconColor = 'dark';
let darkLayers = 0;

/** The color of the clock and the battery, which has to stand out from the background. */
export const statusBarStyle = atom<IconColor>('dark');

const update = () => statusBarStyle.set(darkLayers ? 'light' : screenIconColor);

/** Sets the color that suits the open screen. Dark layers above it override it. */
export function setStatusBarIconColor(color: IconColor): void {
  screenIconColor = color;
  update();
}

/** Rendered inside a dark layer that covers the screen: makes clock and battery light until it unmounts. */
export function LightStatusBarIcons() {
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
