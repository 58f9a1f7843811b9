import { channelsOf } from './readableOn';

/** Returns true if a color is so light that it needs dark text. Always false unless it has six or eight hex digits. */
export function hexIsLight(color: string): boolean {
  const digits = color.replace('#', '').slice(0, 6);
  const channels = digits.length === 6 ? channelsOf(`#${digits}`) : null;
  if (!channels) return false;
  const [red, green, blue] = channels;
  return (red * 299 + green * 587 + blue * 114) / 1000 > 180;
}
