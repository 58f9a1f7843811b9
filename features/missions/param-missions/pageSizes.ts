import { useFontScale, useScreenSize } from '#/platform/screen';

/** Returns the heights of a page and its card, which depend on the screen and on the font scale. */
export function usePageSizes(hasDescription: boolean) {
  const { height } = useScreenSize();
  const fontScale = useFontScale();
  const highestPage = height > 900 ? 250 : height > 750 ? 240 : 230;
  const highestCard = height > 850 ? 220 : height > 750 ? 194 : 185;
  const around = 2 * cardMargin + (hasDescription ? descriptionHeight : 0);
  const card = Math.min(highestCard, highestPage - around) + wordsHeight * (fontScale - 1);
  return { page: card + around, card, content: card - 2 * cardPadding };
}

export const cardMargin = 4;
export const cardPadding = 12;
export const descriptionHeight = 44;
/** The height of the texts on a card that grow with the font scale. Large numbers don't. */
const wordsHeight = 100;
