import leagueSpartan400 from '@fontsource/league-spartan/files/league-spartan-latin-400-normal.woff2';
import leagueSpartan400Extended from '@fontsource/league-spartan/files/league-spartan-latin-ext-400-normal.woff2';
import leagueSpartan500 from '@fontsource/league-spartan/files/league-spartan-latin-500-normal.woff2';
import leagueSpartan500Extended from '@fontsource/league-spartan/files/league-spartan-latin-ext-500-normal.woff2';
import leagueSpartan600 from '@fontsource/league-spartan/files/league-spartan-latin-600-normal.woff2';
import leagueSpartan600Extended from '@fontsource/league-spartan/files/league-spartan-latin-ext-600-normal.woff2';
import leagueSpartan700 from '@fontsource/league-spartan/files/league-spartan-latin-700-normal.woff2';
import leagueSpartan700Extended from '@fontsource/league-spartan/files/league-spartan-latin-ext-700-normal.woff2';
import montserrat400 from '@fontsource/montserrat/files/montserrat-latin-400-normal.woff2';
import montserrat400Extended from '@fontsource/montserrat/files/montserrat-latin-ext-400-normal.woff2';
import montserrat500 from '@fontsource/montserrat/files/montserrat-latin-500-normal.woff2';
import montserrat500Extended from '@fontsource/montserrat/files/montserrat-latin-ext-500-normal.woff2';
import montserrat600 from '@fontsource/montserrat/files/montserrat-latin-600-normal.woff2';
import montserrat600Extended from '@fontsource/montserrat/files/montserrat-latin-ext-600-normal.woff2';
import montserrat700 from '@fontsource/montserrat/files/montserrat-latin-700-normal.woff2';
import montserrat700Extended from '@fontsource/montserrat/files/montserrat-latin-ext-700-normal.woff2';
import openSans400 from '@fontsource/open-sans/files/open-sans-latin-400-normal.woff2';
import openSans400Extended from '@fontsource/open-sans/files/open-sans-latin-ext-400-normal.woff2';
import openSans500 from '@fontsource/open-sans/files/open-sans-latin-500-normal.woff2';
import openSans500Extended from '@fontsource/open-sans/files/open-sans-latin-ext-500-normal.woff2';
import openSans600 from '@fontsource/open-sans/files/open-sans-latin-600-normal.woff2';
import openSans600Extended from '@fontsource/open-sans/files/open-sans-latin-ext-600-normal.woff2';
import openSans700 from '@fontsource/open-sans/files/open-sans-latin-700-normal.woff2';
import openSans700Extended from '@fontsource/open-sans/files/open-sans-latin-ext-700-normal.woff2';
import poppins400 from '@fontsource/poppins/files/poppins-latin-400-normal.woff2';
import poppins400Extended from '@fontsource/poppins/files/poppins-latin-ext-400-normal.woff2';
import poppins500 from '@fontsource/poppins/files/poppins-latin-500-normal.woff2';
import poppins500Extended from '@fontsource/poppins/files/poppins-latin-ext-500-normal.woff2';
import poppins600 from '@fontsource/poppins/files/poppins-latin-600-normal.woff2';
import poppins600Extended from '@fontsource/poppins/files/poppins-latin-ext-600-normal.woff2';
import poppins700 from '@fontsource/poppins/files/poppins-latin-700-normal.woff2';
import poppins700Extended from '@fontsource/poppins/files/poppins-latin-ext-700-normal.woff2';
import type { FontFiles } from '#/platform/fonts';

/** The files of a font: regular, medium, semi-bold, bold. */
export type FontWeights = readonly [FontFiles, FontFiles, FontFiles, FontFiles];

export const leagueSpartan: FontWeights = [
  [leagueSpartan400, leagueSpartan400Extended],
  [leagueSpartan500, leagueSpartan500Extended],
  [leagueSpartan600, leagueSpartan600Extended],
  [leagueSpartan700, leagueSpartan700Extended],
];

export const montserrat: FontWeights = [
  [montserrat400, montserrat400Extended],
  [montserrat500, montserrat500Extended],
  [montserrat600, montserrat600Extended],
  [montserrat700, montserrat700Extended],
];

export const openSans: FontWeights = [
  [openSans400, openSans400Extended],
  [openSans500, openSans500Extended],
  [openSans600, openSans600Extended],
  [openSans700, openSans700Extended],
];

export const poppins: FontWeights = [
  [poppins400, poppins400Extended],
  [poppins500, poppins500Extended],
  [poppins600, poppins600Extended],
  [poppins700, poppins700Extended],
];
