import type { ReactNode } from 'react';
import { DeviceEventEmitter } from 'react-native';
import { Layer } from '../base/Layer';

/** Lays its content over all of the screen, header and dialogs included. */
export function OverScreen({ children }: { children: ReactNode }) {
  return (
    // Only the window on top hears the back button, which is meant for the page below.
    <Layer
      title={undefined}
      visible
      animationType="none"
      onRequestClose={() => DeviceEventEmitter.emit('hardwareBackPress')}
    >
      {children}
    </Layer>
  );
}
