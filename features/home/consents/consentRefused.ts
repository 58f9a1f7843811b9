import { createSimpleAction, reducer } from '#/data/core';

/** True if the user doesn't want to be asked again. Null until that has been read from the device. */
export const setConsentRefused = createSimpleAction<boolean>('HOME/CONSENTREFUSED');
export const consentRefused = reducer<boolean | null>(null, setConsentRefused);
