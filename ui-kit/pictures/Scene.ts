import type { ReactElement } from 'react';

/** The colours a picture is drawn in. */
export interface Tones {
  main: string;
  accent: string;
  dark: string;
  /** Grounds and quiet parts. */
  soft: string;
  paper: string;
  gold: string;
}

/** A picture of several colours, on a grid of its own. */
export interface Scene {
  width: number;
  height: number;
  render: (tones: Tones) => ReactElement;
}
