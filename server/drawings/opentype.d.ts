declare module 'opentype.js' {
  interface Font {
    unitsPerEm: number;
    getPath(text: string, x: number, y: number, fontSize: number): { toPathData(decimals: number): string };
    getAdvanceWidth(text: string, fontSize: number): number;
  }
  export function parse(file: ArrayBuffer): Font;
}
