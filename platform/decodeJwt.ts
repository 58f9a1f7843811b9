/** The claims of a token, or null when it is none. Nothing is verified: the server does that with every request. */
export function decodeJwt<T extends object>(token: string | null | undefined): T | null {
  const payload = token?.split('.')[1];
  if (!payload) return null;
  try {
    const binary = atob(payload.replace(/-/g, '+').replace(/_/g, '/'));
    // Names carry letters outside ASCII; the encoded form goes through UTF-8.
    const escaped = Array.from(binary, (letter) => `%${letter.charCodeAt(0).toString(16).padStart(2, '0')}`).join('');
    const claims = JSON.parse(decodeURIComponent(escaped)) as unknown;
    return claims && typeof claims === 'object' ? (claims as T) : null;
  } catch {
    return null;
  }
}
