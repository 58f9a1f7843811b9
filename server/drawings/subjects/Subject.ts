import type { Place } from '../places';
import type { hues, Tones } from '../tones';

/** What a picture is about. It stands at 0, 0, and is some 300 wide and 220 high. */
export interface Subject {
  hue: keyof typeof hues;
  place: Place;
  draw: (tones: Tones) => string;
}
