/** [Turkish, English]. A null stands for no entry in that language; an empty text is an entry and is shown empty. */
export type TextPair = readonly [turkish: string | null, english: string | null];

export type TextTable = Readonly<Record<string, TextPair>>;
