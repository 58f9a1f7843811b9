import { createSimpleAction, slice } from '#/data/core';

/** Somebody would rather not be asked again; null as long as nobody has looked. */
export const setConsentRefused = createSimpleAction<boolean>('HOME/CONSENTREFUSED');
export const consentRefused = slice<boolean | null>(null, setConsentRefused);
