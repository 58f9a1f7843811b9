/*
 * Draws a glass of tea and a bowl of soup as layers of SVG markup around x 0, standing on y 0. The
 * picture's deep tone colours just the tea's steam and the bowl's body, while the food and the
 * crockery's light parts keep fixed colours.
 */
import { box, disc, ink, line, lit, mist, oval, paper, shape, sun } from '../brush';
import type { Tones } from '../tones';

/**
 * The tea's outline lies inside the glass and starts at -100, below the rim at -118, so a strip of
 * empty glass stays visible above it.
 */
export const teaGlass = ({ deep }: Tones) =>
  oval(0, -7, 66, 13, paper) +
  oval(0, -9, 44, 7, mist) +
  shape('M-36-118h72c0 30-18 36-18 56 0 18 14 22 14 40a32 13 0 01-64 0c0-18 14-22 14-40 0-20-18-26-18-56z', paper) +
  shape(
    'M-32-100h64c-4 18-18 24-18 44 0 18 14 24 14 34a28 10 0 01-56 0c0-10 14-16 14-34 0-20-14-26-18-44z',
    '#C2410C',
  ) +
  lit(line('M-24-94c4 14 12 20 12 36', paper, 6), 0.5) +
  line('M-12-136c-8-14 10-20 0-36M14-136c-8-14 10-20 0-36', deep, 6);

/**
 * The body follows the ovals because its straight top at y -94 has to cover the front half of the
 * rim and the soup, which makes them look sunk into the bowl.
 */
export const bowl = ({ deep }: Tones) =>
  line('M-30-122c-10-16 12-24 0-42M4-122c-10-16 12-24 0-42M38-122c-10-16 12-24 0-42', mist, 7) +
  oval(0, -96, 84, 17, paper) +
  oval(0, -96, 70, 11, '#F28C38') +
  disc(-20, -97, 5, '#2E9E6B') +
  disc(16, -94, 5, '#2E9E6B') +
  disc(34, -99, 4, sun) +
  shape('M-84-94h168c0 56-36 84-60 88h-48c-24-4-60-32-60-88z', deep) +
  lit(shape('M-84-94h22c0 50 20 74 40 88h-2c-24-4-60-32-60-88z', paper), 0.2) +
  box(-32, -10, 64, 10, ink, 4);
