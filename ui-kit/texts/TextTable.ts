/** Null: there is no text in this language. An empty text is shown as it is. */
export type TextPair = readonly [turkish: string | null, english: string | null];

export type TextTable = Readonly<Record<string, TextPair>>;
