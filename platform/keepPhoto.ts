/** Browsers have no library of pictures. */
export const keepPhoto = async (_uri: string): Promise<void> => undefined;
