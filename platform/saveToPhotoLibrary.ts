/** Browsers have no library of pictures. */
export const saveToPhotoLibrary = async (_uri: string): Promise<void> => undefined;
