/** The width and the outline of an icon, in a square of 512. */
export type IconDrawing = readonly [width: number, outline: string];

type Drawings = Record<'outline' | 'solid', Record<string, IconDrawing>>;

const known: Drawings = { outline: {}, solid: {} };

/** The bundler puts a call of this into each module that names icons. */
export function knowIcons({ outline, solid }: Drawings): void {
  Object.assign(known.outline, outline);
  Object.assign(known.solid, solid);
}

/** Undefined for an icon whose name nobody has written down, such as one that the server names. */
export const drawingOf = (set: keyof Drawings, name: string): IconDrawing | undefined => known[set][name];
