import type { DialogHost } from './DialogHost';

/** The one dialog host; null before a root has mounted it and after that root has gone. */
export const Dialog: { current: DialogHost | null } = { current: null };

/** Give this to `DialogBase` as its reference. */
export function setRef(host: DialogHost | null): void {
  Dialog.current = host;
}
