import type { GalleryEntry } from '#/ui-kit/gallery/GalleryEntry';
import { navigate } from '#/ui-kit/navigation';
import { CreateStoryCard } from './CreateStoryCard';

const me = { PartyUId: 'u1', Name: 'Ayşe', ImageUrl: '/pictures/people/u1.svg' };

export const homeEntries: readonly GalleryEntry[] = [
  {
    title: 'CreateStoryCard',
    render: () => <CreateStoryCard currentUser={me} onItemClick={() => navigate('CreateStory')} />,
  },
];
