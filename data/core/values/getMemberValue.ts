/** Returns a field by its name. Menus read their titles and values with it. */
export function getMemberValue(record: object | null | undefined, name: string): unknown {
  return (record as Record<string, unknown> | null | undefined)?.[name];
}
