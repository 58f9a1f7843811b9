/** Browsers have no photo library. */
export const saveToPhotoLibrary = async (_uri: string): Promise<void> => undefined;
