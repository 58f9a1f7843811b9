import { setShowTooltip } from '#/shell/rootStore';
import { Button } from '#/ui-kit/base';
import type { GalleryEntry } from '#/ui-kit/gallery/GalleryEntry';

export const surveyEntries: GalleryEntry[] = [
  {
    title: 'Announcement of a new survey, for tenants with campaigns',
    render: () => <Button title="Announce" onPress={() => setShowTooltip(true)} />,
  },
];
