import type { ReactElement } from 'react';
import { StyleSheet, unstable_createElement as createElement } from 'react-native';
import type * as native from 'react-native-svg';
import type { SvgProps } from 'react-native-svg';

export type { PathProps } from 'react-native-svg';

declare module 'react-native' {
  /** In browsers only: an element of the page with the toolkit's styles. */
  export function unstable_createElement(name: string, props: object): ReactElement;
}

// Browsers draw these by themselves: none of them needs a component.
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

/** Without measures it fills what lies around it, as on phones. */
export const Svg = ({ style, ...rest }: SvgProps) =>
  createElement('svg', { width: '100%', height: '100%', ...rest, style: [styles.inOrder, style] });

/** Stands where a word could, and has the colour of words for whoever has chosen one; see public/index.html. */
export const Sign = (props: SvgProps) =>
  Svg({ ...props, style: [styles.whole, props.style], dataSet: { sign: '' } } as SvgProps);

// As views do. Otherwise a browser draws it below whatever lies behind it.
const styles = StyleSheet.create({
  inOrder: { position: 'relative' },
  // As on phones, a long word beside it gets no more room.
  whole: { flexShrink: 0 },
});
