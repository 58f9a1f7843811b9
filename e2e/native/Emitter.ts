/**
 * Keeps a set of listeners for each event name and calls them synchronously, in the order they
 * were added. Adding the same function twice to one event registers it once.
 */
type Listener = (...values: unknown[]) => void;

/** The base class of Expo's native objects. */
export class Emitter {
  private readonly listeners = new Map<string, Set<Listener>>();

  addListener(event: string, listener: Listener) {
    const all = this.listeners.get(event) ?? new Set();
    this.listeners.set(event, all.add(listener));
    return { remove: () => this.removeListener(event, listener) };
  }
  removeListener(event: string, listener: Listener): void {
    this.listeners.get(event)?.delete(listener);
  }
  removeAllListeners(event: string): void {
    this.listeners.delete(event);
  }
  listenerCount(event: string): number {
    return this.listeners.get(event)?.size ?? 0;
  }
  emit(event: string, ...values: unknown[]): void {
    // Loops over a copy, so a listener may remove itself or others meanwhile.
    for (const listener of [...(this.listeners.get(event) ?? [])]) listener(...values);
  }
}
