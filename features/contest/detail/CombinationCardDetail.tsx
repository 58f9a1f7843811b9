import type { Post } from '#/data/records';
import { systemAction } from '#/shell/systemActions';
import { connectSlice } from '#/ui-kit/connectSlice';
import { CardDetail, type CardDetailProps } from '../outfits/CardDetail';

interface Props extends Omit<CardDetailProps, 'item' | 'showDetail' | 'close'> {
  showCardDetail: boolean;
  cardDetail: Post | null;
  showCardDetailDispatch: (card: Post | null, isVisible: boolean) => void;
}

/** Shows an outfit in a sheet that the screen's store opens and closes. */
function CombinationCardDetail({ showCardDetail, cardDetail, showCardDetailDispatch, ...rest }: Props) {
  if (!showCardDetail) return null;
  return <CardDetail {...rest} showDetail item={cardDetail} close={() => showCardDetailDispatch(cardDetail, false)} />;
}

export const createCombinationCardDetail = connectSlice(
  CombinationCardDetail,
  ({ showCardDetail, cardDetail }: { showCardDetail: boolean; cardDetail: unknown }) => ({
    showCardDetail,
    cardDetail: cardDetail as Post | null,
  }),
  ({ set }) => ({
    showCardDetailDispatch(card: Post | null, isVisible: boolean) {
      set(systemAction.setCardDetail, card);
      set(systemAction.setShowCardDetail, isVisible);
    },
  }),
);
