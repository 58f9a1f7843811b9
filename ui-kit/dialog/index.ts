export { afterPress } from './afterPress';
export { DialogBase, type DialogBaseProps, prefetchDialogs } from './DialogBase';
export type {
  DialogButton,
  DialogButtons,
  DialogButtonType,
  DialogHost,
  DialogIconType,
  DialogInputs,
  DialogType,
} from './DialogHost';
export { Dialog, setRef } from './dialogRef';
export { closeDialog, isDialogOpen, show, useDialogOpen } from './show';
export { showCard } from './showCard';
export { showSheet } from './showSheet';
export { showConfirm, type AlertOptions, type ConfirmOptions, showAlert } from './showAlert';
