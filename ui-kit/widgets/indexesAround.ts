/** The places that are shown of many: as many as there is room for, with the active one among them. */
export function indexesAround(active: number, count: number, room: number): number[] {
  const first = Math.max(0, Math.min(active - Math.floor(room / 2), count - room));
  return Array.from({ length: Math.min(count, room) }, (_, place) => first + place);
}
