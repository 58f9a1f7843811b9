import { readFileSync } from 'node:fs';
import { createRequire } from 'node:module';
import { type Font, parse } from 'opentype.js';

/** Measures of a font, relative to the font size. */
export class FontMetrics {
  /** Distances from the baseline: the normal ones, and those of the highest and deepest letters. */
  readonly ascent: number;
  readonly descent: number;
  readonly highest: number;
  readonly deepest: number;
  private readonly font: Font;
  private readonly widths = new Map<string, number>();

  constructor(readonly file: string) {
    this.font = parse(new Uint8Array(readFileSync(file)).buffer);
    const { unitsPerEm, tables } = this.font;
    this.ascent = tables.hhea.ascender / unitsPerEm;
    this.descent = -tables.hhea.descender / unitsPerEm;
    this.highest = tables.head.yMax / unitsPerEm;
    this.deepest = -tables.head.yMin / unitsPerEm;
  }

  widthOf(text: string): number {
    return text.split(/(?<= )/).reduce((sum, word) => sum + this.widthOfWord(word), 0);
  }

  private widthOfWord(word: string): number {
    let width = this.widths.get(word);
    if (width === undefined) {
      const known = [...word].filter((letter) => this.font.charToGlyphIndex(letter));
      // The system font fills in missing emojis, which are about as wide as they are high.
      const others = word.match(/\p{Extended_Pictographic}/gu)?.length ?? 0;
      width = this.font.getAdvanceWidth(known.join(''), 1) + others;
      this.widths.set(word, width);
    }
    return width;
  }
}

const fonts = new Map<string, FontMetrics>();

export function loadFont(file: string): FontMetrics {
  const font = fonts.get(file) ?? new FontMetrics(file);
  fonts.set(file, font);
  return font;
}

/** Stands in for the system font, which no app contains. */
export const systemFont = () =>
  loadFont(createRequire(import.meta.url).resolve('@expo-google-fonts/open-sans/400Regular/OpenSans_400Regular.ttf'));
