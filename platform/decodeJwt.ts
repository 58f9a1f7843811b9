/** Returns the claims of a token, or null if it isn't one. Only the server verifies tokens, with every request. */
export function decodeJwt<T extends object>(token: string | null | undefined): T | null {
  const payload = token?.split('.')[1];
  if (!payload) return null;
  try {
    const binary = atob(payload.replace(/-/g, '+').replace(/_/g, '/'));
    // `atob` returns bytes, but letters such as "ş" take two of them in UTF-8.
    const escaped = Array.from(binary, (letter) => `%${letter.charCodeAt(0).toString(16).padStart(2, '0')}`).join('');
    const claims = JSON.parse(decodeURIComponent(escaped)) as unknown;
    return claims && typeof claims === 'object' ? (claims as T) : null;
  } catch {
    return null;
  }
}
