/** The server's reason for refusing something; "undefined" where the answer was lost or says nothing. */
export const errorCodeOf = (error: unknown): string =>
  String((error as { ErrorCode?: string | number } | null)?.ErrorCode);
