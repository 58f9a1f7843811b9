import type { ReactNode } from 'react';

export interface LayerHostProps {
  children: ReactNode;
}

/** Phones render layers in here, above the screens. Browsers have windows for that: see `Layer`. */
export const LayerHost = ({ children }: LayerHostProps) => children;
