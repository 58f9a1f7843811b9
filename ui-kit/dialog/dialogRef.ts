import type { DialogHost } from './DialogHost';

/** The app's dialog host, or null while no root is mounted. */
export const Dialog: { current: DialogHost | null } = { current: null };

/** Pass this to `DialogBase` as its `ref`. */
export function setRef(host: DialogHost | null): void {
  Dialog.current = host;
}
