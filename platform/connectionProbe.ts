/**
 * How long a host takes to answer, in milliseconds; rejects when it does not within the time. Neither a page nor
 * the toolkit opens bare sockets, so the smallest possible request is timed instead. Its answer doesn't matter.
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
