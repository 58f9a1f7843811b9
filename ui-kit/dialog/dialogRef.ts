import type { DialogHost } from './DialogHost';

/** The one dialog host; null before a root has mounted it and after that root has gone. */
export let Dialog: DialogHost | null = null;

/** Give this to `DialogBase` as its reference. */
export function setRef(host: DialogHost | null): void {
  Dialog = host;
}
