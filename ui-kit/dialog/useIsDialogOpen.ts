import { useSyncExternalStore } from 'react';
import { Dialog } from './dialogRef';

const watch = (onChange: () => void) => Dialog.current?.watch(onChange) ?? (() => undefined);
const isOpen = () => !!Dialog.current?.isVisible();

/** Whether a dialog lies over the pages, from the moment it is asked for. */
export const useIsDialogOpen = (): boolean => useSyncExternalStore(watch, isOpen, isOpen);
