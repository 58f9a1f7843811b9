import { View } from 'react-native';
import { Circle, Ellipse, G, Path, Rect, Svg } from '../base/svg';
import { useTheme, visibleOn } from '../theme';
import { Drawing, type DrawingName } from './Drawing';

const width = 200;
const height = 140;

/** What stands in the place of a list without rows: empty sheets, with a sign of what is missing. */
export function EmptyPicture({ name = 'info', size = width }: { name?: DrawingName; size?: number }) {
  const { Colors } = useTheme();
  const { PrimaryColor: brand, GrayBackground: line, DefaultBackground: paper } = Colors;
  const scale = size / width;
  return (
    <View aria-hidden style={{ width: size, height: height * scale }}>
      <Svg width={size} height={height * scale} viewBox={`0 0 ${width} ${height}`}>
        <Path
          d="M31 62C35 27 74 8 110 12c37 4 66 29 62 62-4 32-41 43-76 42-36 0-69-18-65-54z"
          fill={brand}
          fillOpacity={0.08}
        />
        <Ellipse cx={101} cy={128} rx={58} ry={5} fill={brand} fillOpacity={0.1} />
        <G stroke={line} strokeWidth={1.5}>
          <Rect x={74} y={26} width={68} height={84} rx={9} fill={paper} transform="rotate(8 108 68)" />
          <Rect x={60} y={28} width={70} height={88} rx={9} fill={paper} />
        </G>
        <G fill={line}>
          <Rect x={71} y={42} width={34} height={6} rx={3} fill={brand} fillOpacity={0.35} />
          <Rect x={71} y={56} width={48} height={5} rx={2.5} />
          <Rect x={71} y={67} width={48} height={5} rx={2.5} />
          <Rect x={71} y={78} width={30} height={5} rx={2.5} />
        </G>
        <G fill={brand} fillOpacity={0.3}>
          <Circle cx={42} cy={38} r={4} />
          <Circle cx={160} cy={36} r={3} />
          <Circle cx={37} cy={96} r={2.5} />
        </G>
        <Circle cx={134} cy={98} r={23} fill={paper} />
        <Circle cx={134} cy={98} r={20} fill={brand} />
      </Svg>
      <View style={{ position: 'absolute', left: 122 * scale, top: 86 * scale }}>
        <Drawing name={name} size={24 * scale} fill={visibleOn(brand, Colors.PrimaryInvertedColor)} />
      </View>
    </View>
  );
}
