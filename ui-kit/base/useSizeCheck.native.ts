/** On phones, transforms don't change what a list measures. */
export const useSizeCheck = () => (): void => undefined;
