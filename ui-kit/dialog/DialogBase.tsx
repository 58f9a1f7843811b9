import { type Ref, useEffect, useImperativeHandle, useRef, useState, useSyncExternalStore } from 'react';
import { lazyHook } from '../base/lazyHook';
import { DialogHost, type DialogInputs } from './DialogHost';

export interface DialogEvents {
  /** The dialog has faded in. */
  onShow?: () => void;
  /** The dialog has faded out, or the user has swiped a sheet. */
  onRequestClose?: () => void;
  showCircleButtons?: boolean;
}

export interface DialogBaseProps extends DialogInputs, DialogEvents {
  ref?: Ref<DialogHost>;
}

const useDialogLayer = lazyHook(async () => (await import('./DialogLayer')).DialogLayer);

/** Loads the code of dialogs before the first one opens: by then, the device may be offline. */
export const prefetchDialogs = useDialogLayer.prefetch;

/** The app's only dialog. A root mounts it once, above its screens. */
export function DialogBase({ ref, onShow, onRequestClose, showCircleButtons, ...inputs }: DialogBaseProps) {
  const [host] = useState(() => new DialogHost(inputs));
  useImperativeHandle(ref, () => host, [host]);
  useEffect(() => host.mount(), [host]);

  const lastInputs = useRef<DialogInputs>(inputs);
  useEffect(() => {
    host.takeInputs(lastInputs.current, inputs);
    lastInputs.current = inputs;
  });

  const isVisible = useSyncExternalStore(host.watch, () => host.isVisible());
  const [isUsed, setUsed] = useState(isVisible);
  if (isVisible && !isUsed) setUsed(true);
  return isUsed && <LazyDialogLayer host={host} {...{ onShow, onRequestClose, showCircleButtons }} />;
}

function LazyDialogLayer(props: DialogEvents & { host: DialogHost }) {
  const DialogLayer = useDialogLayer();
  return DialogLayer && <DialogLayer {...props} />;
}
