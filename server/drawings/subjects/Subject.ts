import type { Place } from '../places';
import type { hues, Tones } from '../tones';

/** The subject of a picture. It stands on the point 0, 0, and is about 300 wide and 220 high. */
export interface Subject {
  hue: keyof typeof hues;
  place: Place;
  draw: (tones: Tones) => string;
}
