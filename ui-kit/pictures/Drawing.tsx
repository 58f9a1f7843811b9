import { memo } from 'react';
import { Path, Sign } from '../base/svg';
import { useTheme } from '../theme';
import { type Shape, shapes } from './shapes';

export type DrawingName = keyof typeof shapes;

export interface DrawingProps {
  name: DrawingName;
  size?: number;
  /** The colors of the whole drawing, of its lines, and of the area behind them. Missing ones follow the others. */
  fill?: string;
  fillStroke?: string;
  fillSecondary?: string;
  /** Makes the area almost opaque, as for the selected tab. */
  isFilled?: boolean;
}

/** A small line drawing, for tabs, menus and buttons. */
export const Drawing = memo(function Drawing(props: DrawingProps) {
  const { name, size = 24, fill, fillStroke, fillSecondary, isFilled = false } = props;
  const { Colors } = useTheme();
  const { lines, accent }: Shape = shapes[name];
  const line = fillStroke ?? fill ?? fillSecondary ?? Colors.PrimaryDarkColor;
  const area = fillSecondary ?? fill ?? line;
  return (
    <Sign width={size} height={size} viewBox="0 0 24 24" fill="none" aria-hidden>
      {accent && <Path d={accent} fill={area} fillOpacity={isFilled ? 0.85 : area === line ? 0.16 : 0.45} />}
      <Path d={lines} stroke={line} strokeWidth={1.6} strokeLinecap="round" strokeLinejoin="round" />
    </Sign>
  );
});
