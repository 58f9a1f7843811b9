import { aLevel } from '#/features/missions/missionEntries';
import { Button } from '#/ui-kit/base';
import type { GalleryEntry } from '#/ui-kit/gallery/GalleryEntry';
import { openLevels } from './openLevels';

const levels = [aLevel(31, 'Çırak', 1500), aLevel(32, 'Kalfa', 600), aLevel(33, 'Usta', 0)];

export const goalEntries: GalleryEntry[] = [
  {
    title: 'Levels of a goal',
    draw: () => (
      <>
        <Button title="Cards" onPress={() => openLevels({ levels, levelIndex: 1, popupType: 'Default' })} />
        <Button title="Sheet" onPress={() => openLevels({ levels, levelIndex: 1, popupType: 'Slider' })} />
      </>
    ),
  },
];
