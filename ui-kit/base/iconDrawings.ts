/** Width and SVG path of an icon that is 512 high. */
export type IconDrawing = readonly [width: number, outline: string];

type Drawings = Record<'outline' | 'solid', Record<string, IconDrawing>>;

const known: Drawings = { outline: {}, solid: {} };

/** The bundler adds a call to each module that names icons. */
export function knowIcons({ outline, solid }: Drawings): void {
  Object.assign(known.outline, outline);
  Object.assign(known.solid, solid);
}

/** Returns undefined for icons that no module names, such as those that only the server names. */
export const drawingOf = (set: keyof Drawings, name: string): IconDrawing | undefined => known[set][name];
