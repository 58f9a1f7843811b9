import type { DialogButtonType, DialogHost, DialogType } from './DialogHost';
import { Dialog } from './dialogRef';

const changed = new WeakSet<DialogHost>();

/**
 * Shows a dialog in a mode of its own. However that dialog is closed, the ones after it appear as they did before.
 *
 *     showAs('Popup', 'InContent', (dialog) => dialog.createFullContent(<PartyCard … />));
 */
export function showAs(type: DialogType, buttonType: DialogButtonType, show: (dialog: DialogHost) => void): void {
  const host = Dialog.current;
  if (!host) return;
  const mode = { type: host.getDialogType(), buttonType: host.getDialogButtonType() };
  show(host);
  host.setDialogType(type);
  host.setDialogButtonType(buttonType);

  // One of these may take another's place; what was there before the first of them is what comes back.
  if (changed.has(host)) return;
  changed.add(host);
  const stop = host.watch(() => {
    if (host.isVisible()) return;
    stop();
    changed.delete(host);
    host.setDialogType(mode.type);
    host.setDialogButtonType(mode.buttonType);
  });
}
