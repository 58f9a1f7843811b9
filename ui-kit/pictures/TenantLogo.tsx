import { StyleSheet, View } from 'react-native';
import Svg, { Circle, G, Path, Rect } from 'react-native-svg';
import type { Traits } from '#/config/traits';
import { Text } from '../base/Text';
import { useTheme } from '../theme';

type LogoName = Traits['logos'][number];

interface MarkColors {
  main: string;
  accent: string;
}

/** The firms' marks on a grid of 64 by 64. */
const marks: Record<LogoName, (colors: MarkColors) => React.ReactNode> = {
  Brellium: ({ main, accent }) => (
    <>
      <Path
        fill={main}
        d="M5 35a27 27 0 0 1 54 0c-2-4.500-6-7-9-7s-7 2.500-9 7c-2-4.500-6-7-9-7s-7 2.500-9 7c-2-4.500-6-7-9-7s-7 2.500-9 7z"
      />
      <Path d="M32 33v18a6 6 0 0 1-12 0" stroke={accent} strokeWidth={5} strokeLinecap="round" fill="none" />
      <Circle cx={32} cy={7} r={3} fill={accent} />
    </>
  ),
  Solvar: ({ main, accent }) => (
    <>
      <Circle cx={32} cy={34} r={13} fill={accent} />
      <Path
        d="M32 6v8M12 14l5.500 5.500M52 14l-5.500 5.500M4 34h8M52 34h8"
        stroke={accent}
        strokeWidth={5}
        strokeLinecap="round"
      />
      <Path fill={main} d="M6 42c9-6 17-6 26 0s17 6 26 0v10c-9 6-17 6-26 0s-17-6-26 0z" />
    </>
  ),
  Dunmar: ({ main, accent }) => <Chip main={main} accent={accent} />,
  DunmarIfa: ({ main, accent }) => <Chip main={main} accent={accent} />,
  Lumbek: ({ main, accent }) => (
    <>
      <Path fill={main} d="M10 24h44l4 32a4 4 0 0 1-4 4H10a4 4 0 0 1-4-4z" />
      <Path d="M21 28v-9a11 11 0 0 1 22 0v9" stroke={accent} strokeWidth={5} strokeLinecap="round" fill="none" />
      <Path d="M22 42c4 7 16 7 20 0" stroke="#FFFFFF" strokeWidth={4} strokeLinecap="round" fill="none" />
    </>
  ),
  Hollisbrand: ({ main, accent }) => (
    <>
      <Rect x={8} y={8} width={13} height={48} rx={3} fill={main} />
      <Rect x={43} y={8} width={13} height={48} rx={3} fill={main} />
      <Rect x={24} y={24} width={16} height={16} rx={2} fill={accent} transform="rotate(45 32 32)" />
    </>
  ),
  Velmora: ({ main, accent }) => (
    <G fill="none" strokeLinecap="round" strokeLinejoin="round">
      <Path d="M8 12l24 42 24-42" stroke={main} strokeWidth={9} />
      <Path d="M23 10l9 16 9-16" stroke={accent} strokeWidth={6} />
    </G>
  ),
  TuvWendax: ({ main, accent }) => (
    <>
      <Rect x={4} y={4} width={56} height={56} rx={16} fill={main} />
      <Path
        d="M14 22l9 22 9-18 9 18 9-22"
        stroke={accent}
        strokeWidth={6}
        strokeLinecap="round"
        strokeLinejoin="round"
        fill="none"
      />
    </>
  ),
  Orvik: ({ main, accent }) => (
    <>
      <Path fill={main} d="M32 4l24 8v18c0 15-10 25-24 30C18 55 8 45 8 30V12z" />
      <Circle cx={32} cy={30} r={10} stroke={accent} strokeWidth={6} fill="none" />
    </>
  ),
};

export const logoNames = Object.keys(marks) as LogoName[];

function Chip({ main, accent }: MarkColors) {
  return (
    <>
      <Path
        d="M22 4v10M42 4v10M22 50v10M42 50v10M4 22h10M4 42h10M50 22h10M50 42h10"
        stroke={accent}
        strokeWidth={4}
        strokeLinecap="round"
      />
      <Rect x={12} y={12} width={40} height={40} rx={8} fill={main} />
      <Path d="M25 22h7a10 10 0 0 1 0 20h-7z" fill="none" stroke="#FFFFFF" strokeWidth={5} strokeLinejoin="round" />
    </>
  );
}

const words: Partial<Record<LogoName, string>> = { DunmarIfa: 'Dunmar', TuvWendax: 'Tuv Wendax' };

/** A firm's logo in the colours in force. */
export function TenantLogo({ name, size = 84 }: { name: LogoName; size?: number }) {
  const { Colors } = useTheme();
  const main = name === 'TuvWendax' ? Colors.PrimaryDarkColor : Colors.PrimaryColor;
  const word = words[name] ?? name;
  return (
    <View style={styles.logo} accessible role="img" aria-label={name}>
      <Svg width={size} height={size} viewBox="0 0 64 64" aria-hidden>
        {marks[name]({ main, accent: Colors.AccentColor })}
      </Svg>
      <Text size={size * 0.34} weight="700" color="PrimaryDarkColor" numberOfLines={1} style={styles.word}>
        {word}
      </Text>
      {name === 'DunmarIfa' && (
        <Text size="SmallSize" weight="600" color="AccentColor" style={styles.fair}>
          IFA
        </Text>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  logo: { alignItems: 'center', flexShrink: 1 },
  word: { marginTop: 6, letterSpacing: -0.5 },
  fair: { letterSpacing: 4, marginTop: 2 },
});
