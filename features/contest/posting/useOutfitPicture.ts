import { Platform } from 'react-native';
import type { PhotoWish } from '#/platform/photos';
import { usePhoto } from '#/ui-kit/usePhoto';

export function useOutfitPicture() {
  const { photo: picture, isComing: isUploading, choose: choosePhoto, drop } = usePhoto('feedback');
  const choose = (from: PhotoWish['from']) => {
    const quality = from === 'camera' && Platform.OS === 'android' ? 0.7 : 0.5;
    return choosePhoto({ from, quality, longestEdge: 700, keepsCopy: true });
  };
  return { picture, isUploading, choose, drop };
}
