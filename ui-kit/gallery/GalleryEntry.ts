import type { ReactElement } from 'react';

/** One entry of the gallery. `render` is a component of its own, so it may use hooks. */
export interface GalleryEntry {
  title: string;
  render: () => ReactElement;
}
