/** Returns up to `room` successive indexes, with the active one in the middle if possible. */
export function indexesAround(active: number, count: number, room: number): number[] {
  const first = Math.max(0, Math.min(active - Math.floor(room / 2), count - room));
  return Array.from({ length: Math.min(count, room) }, (_, place) => first + place);
}
