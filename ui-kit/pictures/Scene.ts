import type { ReactElement } from 'react';

export interface Tones {
  main: string;
  accent: string;
  dark: string;
  /** For backgrounds and details. */
  soft: string;
  paper: string;
  gold: string;
}

/** A picture in several colors. */
export interface Scene {
  width: number;
  height: number;
  render: (tones: Tones) => ReactElement;
}
