/** A deep, a light and a warm color each. */
export const palettes = [
  ['#2456C9', '#6FA8FF', '#FFD166'],
  ['#7A3EB1', '#D6A4FF', '#FFB4A2'],
  ['#0B7A5B', '#7ED9B6', '#FFE08A'],
  ['#C2410C', '#FDBA74', '#FEF3C7'],
  ['#9D174D', '#F9A8D4', '#FDE68A'],
  ['#155E75', '#67E8F9', '#FCD34D'],
  ['#3F3D9E', '#A5B4FC', '#FBCFE8'],
  ['#4D7C0F', '#BEF264', '#FEF9C3'],
] as const;

export type Palette = (typeof palettes)[number];

export function svg(width: number, height: number, content: string): string {
  return `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="0 0 ${width} ${height}">${content}</svg>`;
}

export function gradient(id: string, from: string, to: string): string {
  return `<linearGradient id="${id}" x1="0" y1="0" x2="1" y2="1"><stop stop-color="${from}"/><stop offset="1" stop-color="${to}"/></linearGradient>`;
}

export function escaped(text: string): string {
  return text.replace(/[&<>"']/g, (letter) => `&#${letter.charCodeAt(0)};`);
}
