import { settings } from '../settings';
import type { Row } from './Row';

export const peopleTraits = {
  /** Those who are pressed in a ranking show their level. */
  showsLevels: ['Dunmar*'],
  /** People have no profiles. */
  hidesProfiles: [{ appId: settings.dataEntryAppId }],
} as const satisfies Record<string, Row>;
