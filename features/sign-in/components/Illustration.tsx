/*
 * Draws one of a fixed set of SVG pictures, chosen by name. Illustration takes two theme colors,
 * calls the matching function in drawings and places the result in a group that supplies the
 * stroke, its width and round ends, and no fill. A shape is therefore only an outline unless it
 * sets its own attributes. Order matters, because later shapes cover earlier ones.
 */
import type { ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import { Circle, Ellipse, G, Path, Rect, Svg } from '#/ui-kit/base/svg';
import { useTheme } from '#/ui-kit/theme';

/**
 * The drawings append two hex digits to these colors for transparency, so both must be in the form
 * #RRGGBB. For example, #112233 with the suffix 30 becomes #11223330, about 19% opaque. A color
 * name or a value that already has alpha would produce an invalid color.
 */
interface DrawingColors {
  line: string;
  fill: string;
}

/**
 * The path is drawn around the origin, and the scale applies before the translation, so x and y
 * place the star whatever its size. At y 104 and size 0.5, the upper tip lies at 104 - 14 × 0.5 =
 * 97. The outline inherited from the group shrinks too, from 4.5 to 2.25.
 */
const Star = ({ x, y, size = 1, fill }: { x: number; y: number; size?: number; fill: string }) => (
  <Path
    d="M0-14l4.200 9.200 10 1-7.500 6.700 2.200 9.900L0 7.700l-8.900 5.100 2.200-9.900-7.500-6.700 10-1z"
    transform={`translate(${x} ${y}) scale(${size})`}
    fill={fill}
  />
);

/** Drawn on a grid of 240 × 200: lines in the accent color over areas in the primary color. */
const drawings = {
  // Segments such as h.1 are nearly without length, and their round ends turn them into dots as
  // wide as the stroke. The body comes after the arc, to cover its ends: they reach y 92, and the
  // body starts at 90.
  newPassword: ({ line, fill }: DrawingColors) => (
    <>
      <Path d="M92 92V70a28 28 0 0 1 56 0v22" />
      <Rect x={72} y={90} width={96} height={76} rx={16} fill={fill} />
      <Path d="M92 130h.1M111 130h.1M130 130h.1M149 130h.1" stroke="#FFFFFF" strokeWidth={10} />
      <Path d="M186 60v16M178 68h16M48 108v12M42 114h12M192 120h.1M54 66h.1" />
      <Star x={190} y={104} size={0.5} fill={line} />
    </>
  ),
  changePassword: ({ fill }: DrawingColors) => (
    <>
      <Path d="M54 116a66 66 0 0 1 112-58M166 58l2-20M166 58l-20 0M186 92a66 66 0 0 1-112 58M74 150l-2 20M74 150l20 0" />
      <Path d="M104 96V84a16 16 0 0 1 32 0v12" />
      <Rect x={92} y={94} width={56} height={44} rx={10} fill={fill} />
      <Path d="M120 112v8" stroke="#FFFFFF" strokeWidth={7} />
    </>
  ),
  // Round ends lengthen each dash by the stroke width of 4.5, so "2 11" appears as dashes of 6.5
  // with gaps of 6.5.
  adventure: ({ line, fill }: DrawingColors) => (
    <>
      <Circle cx={206} cy={74} r={13} fill={`${line}40`} stroke="none" />
      <Path d="M24 164l56-74 28 36 34-54 74 92z" fill={`${fill}30`} />
      <Path d="M108 126l34-54 40 50-16-6-14 12-16-14-12 12z" fill={fill} />
      <Path d="M142 72V30" />
      <Path d="M142 30h34l-9 10 9 10h-34z" fill={line} />
      <Path d="M44 148c16-12 26 6 42-4s18-12 30-2" strokeDasharray="2 11" />
      <Star x={60} y={50} size={0.7} fill={line} />
    </>
  ),
  race: ({ line, fill }: DrawingColors) => (
    <>
      <Rect x={90} y={96} width={60} height={70} rx={6} fill={fill} />
      <Rect x={30} y={122} width={60} height={44} rx={6} fill={`${fill}40`} />
      <Rect x={150} y={134} width={60} height={32} rx={6} fill={`${fill}40`} />
      <Path d="M116 120l6-5v26" stroke="#FFFFFF" />
      <Path
        d="M104 36h32v18a16 16 0 0 1-32 0zM104 42H92v4a12 12 0 0 0 13 12M136 42h12v4a12 12 0 0 1-13 12M120 70v14M108 86h24"
        fill={`${line}30`}
      />
      <Star x={60} y={92} fill={line} />
      <Star x={180} y={108} size={0.8} fill={line} />
    </>
  ),
  rewards: ({ line, fill }: DrawingColors) => (
    <>
      <Rect x={66} y={96} width={108} height={70} rx={8} fill={fill} />
      <Rect x={56} y={76} width={128} height={26} rx={6} fill={`${fill}`} />
      <Path d="M120 76v90" stroke="#FFFFFF" strokeWidth={10} />
      <Path d="M120 74c-14 0-36-6-32-24 4-16 28-6 32 24 4-30 28-40 32-24 4 18-18 24-32 24z" fill={`${line}30`} />
      <Path d="M40 52l8 8M200 48l-8 8M38 100h.1M204 92h.1M74 26h.1M168 28h.1" />
      <Star x={48} y={128} size={0.6} fill={line} />
      <Star x={198} y={124} size={0.7} fill={line} />
    </>
  ),
  // The bars are thick strokes, not rectangles. Their round ends add 5 on both sides, so the line
  // from y 122 to 84 covers 127 to 79.
  dataEntry: ({ line, fill }: DrawingColors) => (
    <>
      <Rect x={78} y={22} width={84} height={146} rx={14} fill="#FFFFFF" />
      <Path d="M112 34h16" />
      <Path d="M96 122v-20M112 122V84M128 122V94M144 122V68" stroke={fill} strokeWidth={10} />
      <Path d="M96 146h48" stroke={fill} strokeWidth={12} />
      <Circle cx={178} cy={58} r={22} fill={line} />
      <Path d="M178 48v20M168 58h20" stroke="#FFFFFF" />
      <Path d="M48 120l10-12 10 8 6-12M44 74h.1" />
    </>
  ),
  treasure: ({ line }: DrawingColors) => (
    <>
      <Path d="M40 54l48-14 64 16 48-14v104l-48 14-64-16-48 14z" fill={`${line}20`} />
      <Path d="M88 40v104M152 56v104" />
      <Path d="M58 124c18-26 34 8 52-16s24-30 46-22" strokeDasharray="2 11" />
      <Path d="M166 74l18 18M184 74l-18 18" strokeWidth={7} />
      <Star x={66} y={84} size={0.8} fill={line} />
    </>
  ),
} satisfies Record<string, (colors: DrawingColors) => ReactNode>;

/**
 * Relies on satisfies above, which checks the entries but keeps their literal keys. Declaring
 * drawings as a Record<string, …> would widen this type to string, and a misspelled name would
 * compile.
 */
export type IllustrationName = keyof typeof drawings;
export const illustrationNames = Object.keys(drawings) as IllustrationName[];

interface IllustrationProps {
  name: IllustrationName;
  width?: number | `${number}%`;
  height?: number | `${number}%`;
  style?: StyleProp<ViewStyle>;
}

/** Pictures of the sign-in screens, in the tenant's colors. */
export function Illustration({ name, width = '80%', height = '80%', style }: IllustrationProps) {
  const { Colors } = useTheme();
  const colors = { line: Colors.AccentColor, fill: Colors.PrimaryColor };
  return (
    <Svg width={width} height={height} viewBox="0 0 240 200" aria-hidden style={style}>
      <Ellipse cx={120} cy={172} rx={96} ry={12} fill={`${colors.fill}18`} />
      <G fill="none" stroke={colors.line} strokeWidth={4.5} strokeLinecap="round" strokeLinejoin="round">
        {drawings[name](colors)}
      </G>
    </Svg>
  );
}
