import { Provider } from 'react-redux';
import { createScreenStore, type StateOf } from '#/data/core';
import type { Post } from '#/data/records';
import { serverNow } from '#/platform/serverClock';
import { systemAction, systemReducer } from '#/shell/systemActions';
import { Button } from '#/ui-kit/base';
import type { GalleryEntry } from '#/ui-kit/gallery/GalleryEntry';
import { createCombinationCardDetail } from './detail/CombinationCardDetail';

const slices = { currentInfo: { showCardDetail: systemReducer.showCardDetail, cardDetail: systemReducer.cardDetail } };
const store = createScreenStore(slices);
const OutfitSheet = createCombinationCardDetail<StateOf<typeof slices>>('currentInfo');

const tomorrow = () => new Date(serverNow() + 86_400_000).toISOString();
const post: Post = {
  PostUId: 'post1',
  Description: 'Sonbahar renkleri',
  BeginTime: '2026-03-12T10:00:00',
  PostMedias: [{ Ordinal: 1, MediaType: 'IMG', MediaUrl: '/pictures/outfits/1.svg' }],
  Party: { PartyUId: 'u1', PartyUType: 'USR', Name: 'Ayşe Yılmaz', ImageUrl: '/pictures/people/u1.svg' },
  ChildrenInfo: { FavouriteCount: 3, IsFavourite: 1 },
};

export const contestEntries: GalleryEntry[] = [
  {
    title: 'CardDetail: an outfit that can be voted for',
    render: () => (
      <Provider store={store}>
        <Button
          title="Open"
          eventName="open_outfit"
          onPress={() => {
            store.set(systemAction.setCardDetail, post);
            store.set(systemAction.setShowCardDetail, true);
          }}
        />
        <OutfitSheet topic={{ TopicId: 1, RateTimeType: 'ALL', CompletionTime: tomorrow() }} />
      </Provider>
    ),
  },
];
