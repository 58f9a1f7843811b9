/*
 * Draws the pictures of the tiles as vector graphics in the colors of the theme. `pictures` maps
 * each name to a function that gets the tones and returns shapes. `TilePicture` derives the tones
 * from the theme, calls the function for its name and scales the result to the requested size.
 * Within a picture, later shapes cover earlier ones, so their order matters.
 */
import type { ReactElement } from 'react';
import { Circle, G, Path, Rect, Svg } from '#/ui-kit/base/svg';
import type { Tones } from '#/ui-kit/pictures/Scene';
import { star } from '#/ui-kit/pictures/shapes';
import { tonesOf } from '#/ui-kit/pictures/tonesOf';
import { useTheme } from '#/ui-kit/theme';

/**
 * Drawn around the origin, so `scale` keeps it in place and `translate` then sets its position.
 * The scale has to stand last in `transform`, or it would multiply the offset as well.
 */
const heart = 'M0 12C-22-4-12-22 0-10 12-22 22-4 0 12z';

/** Drawn in a square of 100 × 100. */
const pictures = {
  // A speech bubble with a heart in it and two smaller ones beside it.
  kudos: ({ main, accent, paper }) => (
    <>
      <Path d="M16 22h52a9 9 0 0 1 9 9v25a9 9 0 0 1-9 9H44L30 79V65H16a9 9 0 0 1-9-9V31a9 9 0 0 1 9-9z" fill={main} />
      <Path d={heart} transform="translate(42 45) scale(1.2)" fill={paper} />
      <Path d={heart} transform="translate(82 28) scale(.7)" fill={accent} />
      <Path d={heart} transform="translate(88 54) scale(.45)" fill={accent} fillOpacity={0.6} />
    </>
  ),
  // The ribbons come first, so that the medal hides their upper ends. The inner circle leaves a
  // ring of 32 - 24 = 8 in the main tone.
  rewards: ({ main, accent, gold, paper }) => (
    <>
      <Path d="M32 56l-10 36 16-8 10 12 8-34M68 56l10 36-16-8-10 12-8-34" fill={accent} />
      <Circle cx={50} cy={40} r={32} fill={main} />
      <Circle cx={50} cy={40} r={24} fill={paper} />
      <Path d={star(50, 41, 17)} fill={gold} />
    </>
  ),
  // The hair has to follow the face, whose upper part it covers. The face has a fixed color that
  // doesn't depend on the theme. The question mark is a line without a fill, and its dot a circle
  // of its own.
  question_human: ({ main, accent, dark, paper }) => (
    <>
      <Path d="M8 96c0-22 12-34 30-34s30 12 30 34z" fill={main} />
      <Circle cx={38} cy={46} r={15} fill="#F2C6A0" />
      <Path d="M23 45a15 15 0 0 1 30 0c-9-6-21-6-30 0z" fill={dark} />
      <Path d="M62 6h24a9 9 0 0 1 9 9v18a9 9 0 0 1-9 9H74l-10 9v-9a9 9 0 0 1-9-9V15a9 9 0 0 1 7-9z" fill={accent} />
      <Path
        d="M70 19a5.5 5.5 0 1 1 7 5.3c-1.5.6-2 1.5-2 3.2"
        stroke={paper}
        strokeWidth={3.5}
        strokeLinecap="round"
        fill="none"
      />
      <Circle cx={75} cy={34} r={2.2} fill={paper} />
    </>
  ),
  // The outer two blocks share one path, and the middle one is the highest.
  rate_stars: ({ main, accent, gold }) => (
    <>
      <Path d="M12 90V62h24v28zM64 90V70h24v20z" fill={accent} />
      <Path d="M38 90V46h24v44z" fill={main} />
      <Path d={star(24, 44, 12)} fill={gold} />
      <Path d={star(50, 24, 17)} fill={gold} />
      <Path d={star(76, 54, 11)} fill={gold} />
    </>
  ),
  // Dark lines of 11 lie below colored ones of 7, which leaves an outline of 2 on each side. Both
  // dark lines are drawn before any color, so no outline cuts through a blade. The colored paths
  // must repeat the same coordinates.
  duel: ({ main, accent, dark }) => (
    <G strokeLinecap="round" strokeLinejoin="round">
      <Path d="M16 14l46 46M84 14L38 60" stroke={dark} strokeWidth={11} />
      <Path d="M16 14l46 46" stroke={main} strokeWidth={7} />
      <Path d="M84 14L38 60" stroke={accent} strokeWidth={7} />
      <Path d="M52 72l20-20M48 72L28 52M66 66l16 18M34 66L18 84" stroke={dark} strokeWidth={7} />
    </G>
  ),
  // The sheet leaves a margin of 7 at the sides of the board. The clip is drawn after both, as it
  // overlaps the board's upper edge.
  devidi: ({ main, accent, paper, soft }) => (
    <>
      <Rect x={20} y={12} width={58} height={78} rx={8} fill={main} />
      <Rect x={27} y={22} width={44} height={60} rx={4} fill={paper} />
      <Rect x={36} y={6} width={26} height={14} rx={6} fill={accent} />
      <Path
        d="M33 38l4 4 7-8M33 54l4 4 7-8"
        stroke={accent}
        strokeWidth={4}
        strokeLinecap="round"
        strokeLinejoin="round"
        fill="none"
      />
      <Path d="M51 39h14M51 55h14M34 70h30" stroke={soft} strokeWidth={5} strokeLinecap="round" />
    </>
  ),
} satisfies Record<string, (tones: Tones) => ReactElement>;

/**
 * `satisfies` checks the functions above but keeps their names, so this is a union of the six keys
 * and not just `string`. A new picture becomes a valid name by being added there.
 */
export type TileKey = keyof typeof pictures;

interface Props {
  name: TileKey;
  /** The drawing is square and fits into both dimensions. */
  width: number;
  height: number;
}

/**
 * If width and height differ, the square is centered in the larger one: at 80 × 76 it is drawn 76
 * wide. Screen readers skip it, as the tiles have their title as text.
 */
export function TilePicture({ name, width, height }: Props) {
  const tones = tonesOf(useTheme());
  return (
    <Svg width={width} height={height} viewBox="0 0 100 100" fill="none" aria-hidden>
      {pictures[name](tones)}
    </Svg>
  );
}
