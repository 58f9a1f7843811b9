/** Phones lay out before they scale. */
export const useTrueSize = () => (): void => undefined;
