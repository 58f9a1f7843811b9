/** Returns a signal that aborts a request if its response hasn't arrived completely in time. */
export function timeoutSignal(ms = 60_000): AbortSignal {
  const aborter = new AbortController();
  setTimeout(() => aborter.abort(), ms);
  return aborter.signal;
}
