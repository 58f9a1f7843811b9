import { ids } from '../ids';
import type { Row } from './Row';

// Tenants are selected by theme key, by firm ('Velmora*' includes its test tenants), or by the tenant id in the token.

export const feedOptions = {
  /** An empty list of notifications shows a ringing bell. */
  hasRingingBell: ['Dunmar'],

  /** The title of an open kudos screen. Links to it use `kudosTitle`. */
  kudosScreenTitle: {
    [ids.lumbek]: 'Kudos',
    [ids.velmora]: 'Başarının Fısıltısı',
    [ids.hollisbrand]: 'Kudos',
    others: 'Başarının Dedikodusu',
  },
  newKudosText: {
    [ids.lumbek]: 'Kudos Gönder',
    [ids.velmora]: 'Yeni Fısıltı',
    [ids.hollisbrand]: 'Yeni Kudos',
    others: 'Yeni Dedikodu',
  },
  /** Kudos are called "whispers": their titles are cards in two columns, and a board replaces the podium. */
  whispersKudos: [ids.velmora],
  /** An empty list of kudos only says that nothing was found. */
  hasPlainEmptyKudos: ['Velmora*'],
} as const satisfies Record<string, Row>;
