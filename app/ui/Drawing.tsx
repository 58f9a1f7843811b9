/*
 * Draws one shape from a table as an SVG in up to two layers: first the filled accent, then the
 * stroked lines above it. The names that callers may use are the keys of that table, so a new
 * entry there is enough for another drawing. The view box stays at 24 by 24 whatever the size, so
 * the stroke grows and shrinks with the drawing.
 */
import Svg, { Path } from 'react-native-svg';

/** Lines, and what is filled behind or between them. On a grid of 24 by 24. */
interface Shape {
  /**
   * Path data that is only stroked. It inherits "none" as its fill from the `Svg`, so closed
   * outlines stay hollow and the accent shows through.
   */
  lines: string;
  /**
   * Path data that is only filled. Without it, as in `duels`, the drawing has one layer.
   */
  accent?: string;
}

const shapes = {
  missions: {
    lines: 'M12 3a9 9 0 1 0 9 9M12 7a5 5 0 1 0 5 5M12 12l6-6M18 6V3l3-1v3h3l-2 2h-4z',
    accent: 'M12 10.4a1.6 1.6 0 1 0 0 3.2a1.6 1.6 0 0 0 0-3.2z',
  },
  achievements: {
    lines: 'M7 4h10v6a5 5 0 0 1-10 0zM7 6H4v2a3 3 0 0 0 3 3M17 6h3v2a3 3 0 0 1-3 3M12 15v4M8 20h8',
    accent: 'M12 6l.9 1.9 2 .2-1.5 1.4.4 2L12 10.500l-1.8 1 .4-2L9.1 8.100l2-.2z',
  },
  grading: { lines: 'M4 20V11h4v9M10 20V4h4v16M16 20v-6h4v6M2 20h20', accent: 'M10 4h4v16h-4z' },
  home: { lines: 'M3 11l9-8 9 8M5 9.500V20h14V9.5', accent: 'M10 14h4v6h-4z' },
  alternativeHome: { lines: 'M4 4h7v7H4zM13 4h7v7h-7zM4 13h7v7H4zM13 13h7v7h-7z', accent: 'M13 4h7v7h-7z' },
  market: {
    lines: 'M4 9l1-5h14l1 5M4 9a2.7 2.7 0 0 0 5.3 0a2.7 2.7 0 0 0 5.4 0a2.7 2.7 0 0 0 5.3 0M5 12v8h14v-8',
    accent: 'M10 15h4v5h-4z',
  },
  outfitContest: {
    lines: 'M9 4l-6 3 2 4 2-1v10h10V10l2 1 2-4-6-3a3 3 0 0 1-6 0z',
    accent: 'M12 17l-2.3-2.200a1.5 1.5 0 0 1 2.3-1.900a1.5 1.5 0 0 1 2.3 1.900z',
  },
  quiz: {
    lines: 'M4 4h16v12h-8l-4 4v-4H4zM9.8 8.200a2.2 2.2 0 1 1 2.7 2.200c-.4.2-.5.5-.5 1',
    accent: 'M12 12.800a.9.9 0 1 0 0 1.800a.9.9 0 0 0 0-1.800z',
  },
  duels: { lines: 'M4 3l12 12M3 4l1-1 4 1 10 10M20 3L8 15M13 15l4 4M19 21l2-2-3-3M11 15l-4 4M5 21l-2-2 3-3' },
  feeds: { lines: 'M5 4h14v16H5zM8 12h8M8 15h8M8 18h5', accent: 'M8 7h8v3H8z' },
  profile: { lines: 'M12 3.500a4 4 0 1 0 0 8a4 4 0 0 0 0-8zM4 20.500a8 6 0 0 1 16 0z', accent: 'M4 20.500a8 6 0 0 1 16 0z' },
  transactions: { lines: 'M4 8h15l-3-3M20 16H5l3 3', accent: 'M12 10.500a1.5 1.5 0 1 0 0 3a1.5 1.5 0 0 0 0-3z' },
  compare: { lines: 'M8 4a2.8 2.8 0 1 0 .1 0M3 18a5 5 0 0 1 9-3M15 12l5 0l-2-2M20 17h-6l2 2' },
  tips: { lines: 'M9 17a6.5 6.5 0 1 1 6 0v2H9zM10 21.500h4', accent: 'M9 17h6v2H9z' },
  newsFeed: {
    lines: 'M5 5a14 14 0 0 1 14 14M5 11a8 8 0 0 1 8 8',
    accent: 'M6.5 16a1.5 1.5 0 1 0 0 3a1.5 1.5 0 0 0 0-3z',
  },
  feedback: { lines: 'M4 4h16v12h-8l-4 4v-4H4zM12 7v4', accent: 'M12 12.300a.9.9 0 1 0 0 1.800a.9.9 0 0 0 0-1.800z' },
  help: { lines: 'M12 3a9 9 0 1 0 .1 0M12 8a4 4 0 1 0 .1 0M5.6 5.600l3.6 3.600M14.8 14.800l3.6 3.600M18.4 5.600l-3.6 3.600M9.2 14.800l-3.6 3.6' },
  settings: {
    lines: 'M12 8.500a3.5 3.5 0 1 0 .1 0M10.5 3h3l.5 2.5 2.2 1.2 2.4-.9 1.5 2.6-2 1.700v2.800l2 1.7-1.5 2.6-2.4-.9-2.2 1.2-.5 2.500h-3l-.5-2.5-2.2-1.2-2.4.9-1.5-2.6 2-1.700v-2.800l-2-1.7 1.5-2.6 2.4.9L10 5.500z',
  },
  advice: { lines: 'M4 4h16v12h-8l-4 4v-4H4zM8 9h8M8 12h5' },
  accessUser: { lines: 'M9 4a3.5 3.5 0 1 0 .1 0M2.5 19a6.5 5.5 0 0 1 12-3M15 12h6l-2-2M21 18h-5l2 2' },
} satisfies Record<string, Shape>;

/**
 * `satisfies` checks the entries but keeps their literal keys. An annotation as a `Record` would
 * widen this type to any string.
 */
export type DrawingName = keyof typeof shapes;

interface Props {
  name: DrawingName;
  size?: number;
  fill?: string;
  fillStroke?: string;
  fillSecondary?: string;
}

/** A small line drawing of the shell. A colour that is not given follows the others. */
export function Drawing({ name, size = 24, fill, fillStroke, fillSecondary }: Props) {
  // The annotation is needed because some entries have no `accent`, and TypeScript would refuse to
  // read it from the union of their types.
  const { lines, accent }: Shape = shapes[name];
  // With `fill` alone both layers get that colour, and with `fillSecondary` alone the lines take
  // it too. With `fillStroke` and `fill`, the lines get the first and the accent the second. With
  // none, both are #192038.
  const line = fillStroke ?? fill ?? fillSecondary ?? '#192038';
  return (
    <Svg width={size} height={size} viewBox="0 0 24 24" fill="none" aria-hidden>
      {accent && <Path d={accent} fill={fillSecondary ?? fill ?? line} />}
      <Path d={lines} stroke={line} strokeWidth={1.7} strokeLinecap="round" strokeLinejoin="round" />
    </Svg>
  );
}
