import { StyleSheet } from 'react-native';
import { Rect, Svg } from '#/ui-kit/base/svg';
import { useTheme } from '#/ui-kit/theme';

const pieces = Array.from({ length: 36 }, (_, index) => ({
  x: (index * 53) % 300,
  y: (index * 37) % 150,
  turn: (index * 41) % 180,
  tone: index % 3,
}));

export function Confetti() {
  const { Colors } = useTheme();
  const tones = ['#F5B82E', Colors.PrimaryColor, Colors.AccentColor];
  return (
    <Svg viewBox="0 0 300 150" preserveAspectRatio="xMidYMid slice" style={StyleSheet.absoluteFill} aria-hidden>
      {pieces.map(({ x, y, turn, tone }) => (
        <Rect
          key={`${x} ${y}`}
          x={x}
          y={y}
          width={8}
          height={4}
          rx={1}
          fill={tones[tone]}
          fillOpacity={0.6}
          transform={`rotate(${turn} ${x + 4} ${y + 2})`}
        />
      ))}
    </Svg>
  );
}
