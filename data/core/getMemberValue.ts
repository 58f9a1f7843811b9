/** The value of a record's member by name; menus read their titles and values through it. */
export function getMemberValue(record: object | null | undefined, name: string): unknown {
  return (record as Record<string, unknown> | null | undefined)?.[name];
}
