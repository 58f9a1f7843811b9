/** Shades of one hue. A picture uses one hue, and the fixed colors of `brush.ts`. */
export interface Tones {
  /**
   * The fields run from the lightest shade to the darkest. Drawings rely on this order for
   * contrast, such as a pale lens in a deep rim.
   */
  pale: string;
  light: string;
  mid: string;
  deep: string;
  dark: string;
}

/**
 * All parameters are strings, so the compiler does not notice two shades in the wrong order.
 */
const tones = (pale: string, light: string, mid: string, deep: string, dark: string): Tones => ({
  pale,
  light,
  mid,
  deep,
  dark,
});

/**
 * With satisfies, each entry is checked while the names of the hues stay known to the compiler, so
 * a misspelled one is a type error.
 */
export const hues = {
  indigo: tones('#E6E8FF', '#BCC2FF', '#7D83F2', '#4B49C8', '#2A2878'),
  violet: tones('#F1E6FF', '#D5B9FF', '#A36CEF', '#7038BA', '#431C78'),
  blue: tones('#DFECFF', '#A9CDFF', '#5B97F6', '#2560C9', '#153A80'),
  teal: tones('#D8F6F3', '#97E1DC', '#38B2B0', '#117A80', '#0B4A52'),
  green: tones('#E0F6E5', '#A6E1B8', '#50B67A', '#1F7D50', '#124C33'),
  amber: tones('#FFF2D3', '#FFDC93', '#F6B145', '#BF7414', '#74420B'),
  orange: tones('#FFEADC', '#FFC6A2', '#F68E5A', '#C4522A', '#7A2E17'),
  rose: tones('#FFE5EC', '#FFB8CC', '#F16F94', '#B83260', '#701B3C'),
} satisfies Record<string, Tones>;
