import { requireOptionalNativeModule } from 'expo';
import type { RsaModule } from './rsa';

export type { RsaModule } from './rsa';

/** Only builds that add a native module of this name can sign. No screen uses this yet, but other programs may. */
export const rsaModule = requireOptionalNativeModule<RsaModule>('Rsa');
