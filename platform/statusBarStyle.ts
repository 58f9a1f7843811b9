import { useEffect } from 'react';
import { useWindowDimensions } from 'react-native';
import { atom, useAtomValue } from './atom';
import { maxScreenWidth } from './screen';

type IconColor = 'light' | 'dark';

let screenIconColor: IconColor = 'dark';
let darkLayers = 0;

const columnIconColor = atom<IconColor>('dark');

/** Returns the color of the clock and the battery, which have to stand out from the background. */
export function useStatusBarStyle(): IconColor {
  const color = useAtomValue(columnIconColor);
  // On tablets, they are beside the app's column, on light grey.
  return useWindowDimensions().width > maxScreenWidth ? 'dark' : color;
}

const update = () => columnIconColor.set(darkLayers ? 'light' : screenIconColor);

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
