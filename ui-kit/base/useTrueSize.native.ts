/** On phones, transforms don't change what a list measures. */
export const useTrueSize = () => (): void => undefined;
