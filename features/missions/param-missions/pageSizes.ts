import { useFontScale, useScreenSize } from '#/platform/screen';

/** The heights of a page and of the card on it follow the screen, and the size of its letters. */
export function usePageSizes(hasDescription: boolean) {
  const { height } = useScreenSize();
  const letters = useFontScale();
  const highestPage = height > 900 ? 250 : height > 750 ? 240 : 230;
  const highestCard = height > 850 ? 220 : height > 750 ? 194 : 185;
  const around = 2 * cardMargin + (hasDescription ? descriptionHeight : 0);
  const card = Math.min(highestCard, highestPage - around) + wordsHeight * (letters - 1);
  return { page: card + around, card, content: card - 2 * cardPadding };
}

export const cardMargin = 4;
export const cardPadding = 12;
export const descriptionHeight = 44;
/** What grows with its letters on a card; large figures stay as they are. */
const wordsHeight = 100;
