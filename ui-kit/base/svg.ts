import type { ReactElement } from 'react';
import { StyleSheet, unstable_createElement as createElement } from 'react-native';
import type * as native from 'react-native-svg';
import type { SvgProps } from 'react-native-svg';

export type { PathProps } from 'react-native-svg';

declare module 'react-native' {
  /** React Native Web only: creates a DOM element with React Native styles. */
  export function unstable_createElement(name: string, props: object): ReactElement;
}

// In browsers, these are SVG elements and need no component.
const element = <Name extends keyof typeof native>(name: string) => name as unknown as (typeof native)[Name];

export const Circle = element<'Circle'>('circle');
export const Defs = element<'Defs'>('defs');
export const Ellipse = element<'Ellipse'>('ellipse');
export const G = element<'G'>('g');
export const Line = element<'Line'>('line');
export const LinearGradient = element<'LinearGradient'>('linearGradient');
export const Path = element<'Path'>('path');
export const Rect = element<'Rect'>('rect');
export const Stop = element<'Stop'>('stop');
export const SvgText = element<'Text'>('text');

/** Fills its parent unless it has a size, as on phones. */
export const Svg = ({ style, ...rest }: SvgProps) =>
  createElement('svg', { width: '100%', height: '100%', ...rest, style: [styles.inOrder, style] });

/** An SVG icon. In high-contrast mode it gets the color of text: see public/index.html. */
export const Sign = (props: SvgProps) =>
  Svg({ ...props, style: [styles.whole, props.style], dataSet: { sign: '' } } as SvgProps);

// Views have this position, too. Without it, browsers would draw the SVG below views that are behind it.
const styles = StyleSheet.create({
  inOrder: { position: 'relative' },
  // As on phones, a long text beside the icon doesn't shrink it.
  whole: { flexShrink: 0 },
});
