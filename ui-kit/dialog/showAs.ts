import type { DialogButtonType, DialogHost, DialogType } from './DialogHost';
import { Dialog } from './dialogRef';

const changed = new WeakSet<DialogHost>();

/**
 * Shows a dialog with a type of its own. The dialogs after it get the previous type again.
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

  // Several of these dialogs may replace each other. Restore the type from before the first one.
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
