import { commonTexts } from './common';
import { errorCodesTexts } from './errorCodes';
import type { laterTables } from './laterTexts';
import { settingsTexts } from './settings';
import { shellTexts } from './shell';
import { signInTexts } from './signIn';

/** Texts that users may see before they have signed in. The others are in `laterTexts.ts`. */
export const startTables = [commonTexts, signInTexts, shellTexts, settingsTexts, errorCodesTexts];

type KeyOf<Table> = Table extends unknown ? keyof Table : never;
export type TextKey = KeyOf<(typeof startTables)[number]> | KeyOf<(typeof laterTables)[number]>;
