import { type Ref, useEffect, useImperativeHandle, useRef, useState, useSyncExternalStore } from 'react';
import { lazyHook } from '../base/lazyHook';
import { DialogHost, type DialogInputs } from './DialogHost';

export interface DialogEvents {
  /** The dialog has fully appeared. */
  onShow?: () => void;
  /** The dialog has fully gone, or a sheet has been swiped away. */
  onRequestClose?: () => void;
  showCircleButtons?: boolean;
}

export interface DialogBaseProps extends DialogInputs, DialogEvents {
  ref?: Ref<DialogHost>;
}

const useDialogLayer = lazyHook(async () => (await import('./DialogLayer')).DialogLayer);

/** What a dialog is drawn with, before the first one is wanted: by then the connection may be gone. */
export const prefetchDialogs = useDialogLayer.prefetch;

/** Holds the application's one dialog. A root mounts it once, above its screens. */
export function DialogBase({ ref, onShow, onRequestClose, showCircleButtons, ...inputs }: DialogBaseProps) {
  const [host] = useState(() => new DialogHost(inputs));
  useImperativeHandle(ref, () => host, [host]);
  useEffect(() => host.mount(), [host]);

  const lastInputs = useRef<DialogInputs>(inputs);
  useEffect(() => {
    host.takeInputs(lastInputs.current, inputs);
    lastInputs.current = inputs;
  });

  const isWanted = useSyncExternalStore(host.watch, () => host.isVisible());
  const [isUsed, setUsed] = useState(isWanted);
  if (isWanted && !isUsed) setUsed(true);
  return isUsed && <FetchedLayer host={host} {...{ onShow, onRequestClose, showCircleButtons }} />;
}

function FetchedLayer(props: DialogEvents & { host: DialogHost }) {
  const DialogLayer = useDialogLayer();
  return DialogLayer && <DialogLayer {...props} />;
}
