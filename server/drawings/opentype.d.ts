declare module 'opentype.js' {
  export interface Font {
    unitsPerEm: number;
    tables: { hhea: { ascender: number; descender: number }; head: { yMax: number; yMin: number } };
    charToGlyphIndex(letter: string): number;
    getPath(text: string, x: number, y: number, fontSize: number): { toPathData(decimals: number): string };
    getAdvanceWidth(text: string, fontSize: number): number;
  }
  export function parse(file: ArrayBuffer): Font;
}
