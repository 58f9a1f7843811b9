import type { ReactNode } from 'react';
import { Layer } from '../base/Layer';

/** Lays its content over all of the screen, header and dialogs included. */
export function OverScreen({ children }: { children: ReactNode }) {
  return (
    <Layer visible animationType="none">
      {children}
    </Layer>
  );
}
