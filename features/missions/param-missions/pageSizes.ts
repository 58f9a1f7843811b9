/** The heights of a page and of the card on it follow the screen. */
export function pageSizes(screenHeight: number, hasDescription: boolean) {
  const highestPage = screenHeight > 900 ? 250 : screenHeight > 750 ? 240 : 230;
  const highestCard = screenHeight > 850 ? 220 : screenHeight > 750 ? 194 : 185;
  const around = 2 * cardMargin + (hasDescription ? descriptionHeight : 0);
  const card = Math.min(highestCard, highestPage - around);
  return { page: card + around, card, content: card - 2 * cardPadding };
}

export const cardMargin = 4;
export const cardPadding = 12;
export const descriptionHeight = 44;
