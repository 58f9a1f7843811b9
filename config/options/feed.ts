import type { Row } from './Row';

export const feedOptions = {
  /** A bell rings where there are no notifications. */
  hasRingingBell: ['Dunmar'],

  /** What colleagues call it when they praise each other, once the page is open. The way there has its own words. */
  kudosScreenTitle: { 380: 'Kudos', 470: 'Başarının Fısıltısı', 600: 'Kudos', others: 'Başarının Dedikodusu' },
  newKudosText: { 380: 'Kudos Gönder', 470: 'Yeni Fısıltı', 600: 'Yeni Kudos', others: 'Yeni Dedikodu' },
  /** Praise is whispered: its titles are cards, and its best a board. */
  whispersKudos: [470],
  /** An empty list of praise says that nothing was found. */
  hasPlainEmptyKudos: ['Velmora*'],
} as const satisfies Record<string, Row>;
