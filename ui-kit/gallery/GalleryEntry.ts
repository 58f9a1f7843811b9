import type { ReactElement } from 'react';

/** One thing that the gallery shows. `draw` is a component of its own, so it may use hooks. */
export interface GalleryEntry {
  title: string;
  render: () => ReactElement;
}
