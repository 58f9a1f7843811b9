import type { ReactNode } from 'react';
import { useEffect, useRef } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import { View } from 'react-native';
import type { Box } from './tour';
import { tour } from './tour';

interface Props {
  zone: number;
  text: string;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
}

/** Lets the guided tour point at what is inside. */
export function TourZone({ zone, text, style, children }: Props) {
  const view = useRef<View>(null);
  useEffect(() => {
    const measure = () =>
      new Promise<Box | null>((resolve) => {
        if (!view.current) return resolve(null);
        view.current.measureInWindow((x, y, width, height) => resolve({ x, y, width, height }));
      });
    return tour.declare({ zone, text, measure });
  }, [zone, text]);
  return (
    <View ref={view} collapsable={false} style={style}>
      {children}
    </View>
  );
}
