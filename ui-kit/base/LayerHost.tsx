import type { ReactNode } from 'react';

export interface LayerHostProps {
  children: ReactNode;
}

/** On phones, layers are rendered in here, above the screens. In browsers, `Layer` is a modal instead. */
export const LayerHost = ({ children }: LayerHostProps) => children;
