/** Ends a request whose answer does not come, or breaks off, so that nobody waits for it for good. */
export function timeoutSignal(ms = 60_000): AbortSignal {
  const aborter = new AbortController();
  setTimeout(() => aborter.abort(), ms);
  return aborter.signal;
}
