import { View } from 'react-native';
import type { TenantOptions } from '#/config/options';
import { Circle, G, Path, Rect, Svg, SvgText } from '../base/svg';
import { familyOf, useTheme } from '../theme';

export type LogoName = TenantOptions['logos'][number];

interface MarkColors {
  main: string;
  accent: string;
}

/** The tenants' symbols, on a grid of 64 by 64. */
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

interface Lettering {
  word: string;
  /** Width of the word at a font size of 40. It is stretched to that, so the logo looks the same in a fallback font. */
  length: number;
  /** The word is below the symbol, as in the app icon. */
  isBelow?: boolean;
}

const letterings: Record<LogoName, Lettering> = {
  Brellium: { word: 'Brellium', length: 173 },
  Solvar: { word: 'Solvar', length: 131 },
  Dunmar: { word: 'Dunmar', length: 172 },
  DunmarIfa: { word: 'Dunmar', length: 139 },
  Lumbek: { word: 'Lumbek', length: 155 },
  Hollisbrand: { word: 'Hollisbrand', length: 240 },
  Velmora: { word: 'Velmora', length: 178, isBelow: true },
  TuvWendax: { word: 'Tuv Wendax', length: 258 },
  Orvik: { word: 'Orvik', length: 114, isBelow: true },
};

const markSize = 64;
const gap = 14;

interface TenantLogoProps {
  name: LogoName;
  width: number;
  /** Makes the logo smaller if it would be higher. */
  maxHeight?: number;
}

/** A tenant's logo in the theme's colors. */
export function TenantLogo({ name, width, maxHeight = Infinity }: TenantLogoProps) {
  const { Colors, Fonts } = useTheme();
  const main = name === 'TuvWendax' ? Colors.PrimaryDarkColor : Colors.PrimaryColor;
  const { word, length, isBelow } = letterings[name];
  const size = isBelow ? (40 * markSize) / length : 40;
  const box = isBelow
    ? { width: markSize, height: markSize + size }
    : { width: markSize + gap + length, height: markSize };
  const scale = Math.min(width / box.width, maxHeight / box.height);
  const appearance = {
    fontFamily: familyOf(Fonts.Default, '700').fontFamily,
    fill: Colors.PrimaryDarkColor ?? undefined,
  };
  return (
    <View accessible role="img" aria-label={name}>
      <Svg width={box.width * scale} height={box.height * scale} viewBox={`0 0 ${box.width} ${box.height}`} aria-hidden>
        {marks[name]({ main, accent: Colors.AccentColor })}
        <SvgText
          {...appearance}
          x={isBelow ? 0 : markSize + gap}
          y={isBelow ? markSize + size * 0.85 : 46}
          fontSize={size}
          textLength={isBelow ? markSize : length}
        >
          {word}
        </SvgText>
        {name === 'DunmarIfa' && (
          <SvgText {...appearance} fill={Colors.AccentColor} x={markSize + gap} y={62} fontSize={13} letterSpacing={4}>
            IFA
          </SvgText>
        )}
      </Svg>
    </View>
  );
}
