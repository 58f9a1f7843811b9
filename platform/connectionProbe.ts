/**
 * Returns how many milliseconds a host takes to respond, or rejects after the timeout. Browsers and React Native can't
 * open plain sockets, so this sends the smallest possible request. Any response will do.
 */
export async function timeConnection(address: string, timeoutMs: number): Promise<number> {
  const aborter = new AbortController();
  const timer = setTimeout(() => aborter.abort(), timeoutMs);
  const startedAt = performance.now();
  try {
    await fetch(address, {
      method: 'HEAD',
      mode: 'no-cors',
      cache: 'no-store',
      credentials: 'omit',
      signal: aborter.signal,
    });
    return performance.now() - startedAt;
  } catch (error) {
    throw aborter.signal.aborted ? new Error('Request timeout') : error;
  } finally {
    clearTimeout(timer);
  }
}
