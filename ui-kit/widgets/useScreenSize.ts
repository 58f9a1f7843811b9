import { useWindowDimensions } from 'react-native';

// Wider than any phone: there, pages and pictures that follow the screen stop growing.
const widestPhone = 480;

/** The size that whatever is laid out by the screen goes by. */
export function useScreenSize(): { width: number; height: number } {
  const { width, height } = useWindowDimensions();
  return { width: Math.min(width, widestPhone), height };
}
