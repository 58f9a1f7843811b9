import { useId } from 'react';
import { Defs, Line, LinearGradient, Path, Stop, Svg } from '#/ui-kit/base/svg';
import { curveThrough } from './curve';

interface Props {
  values: readonly number[];
  width: number;
  height: number;
  /** Number of lines behind the curve. */
  gridLines: number;
}

const inset = 24;
const color = '#53B1FD';

/** A smooth curve over a gradient. */
export function AreaChart({ values, width, height, gridLines }: Props) {
  const gradient = `gradient${useId().replace(/\W/g, '')}`;
  const top = Math.max(1, ...values) * 1.1;
  // Negative in months with more returns than sales.
  const lowest = Math.min(0, ...values);
  const bottom = height - inset;
  const points = values.map((value, i) => ({
    x: values.length > 1 ? (i / (values.length - 1)) * width : width,
    y: bottom - ((value - lowest) / (top - lowest)) * (bottom - inset),
  }));
  const curve = curveThrough(points);
  return (
    <Svg width={width} height={height} aria-hidden>
      <Defs>
        <LinearGradient id={gradient} x1="0" y1="0" x2="0" y2="1">
          <Stop offset="0" stopColor={color} stopOpacity={0.4} />
          <Stop offset="1" stopColor={color} stopOpacity={0} />
        </LinearGradient>
      </Defs>
      {Array.from({ length: gridLines }, (_, i) => {
        const y = inset + (i / Math.max(1, gridLines - 1)) * (bottom - inset);
        return <Line key={i} x1={0} x2={width} y1={y} y2={y} stroke="#E3E8EF" strokeWidth={1} />;
      })}
      {points.length > 1 && <Path d={`${curve}L${width} ${height}L0 ${height}Z`} fill={`url(#${gradient})`} />}
      <Path d={curve} fill="none" stroke={color} strokeWidth={4} strokeLinecap="round" />
    </Svg>
  );
}
