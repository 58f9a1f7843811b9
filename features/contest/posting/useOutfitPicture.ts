import { Platform } from 'react-native';
import type { PhotoWish } from '#/platform/photos';
import { usePhotoUpload } from '#/ui-kit/usePhotoUpload';

export function useOutfitPicture() {
  const { photo: picture, isUploading: isUploading, choose: choosePhoto, drop } = usePhotoUpload('feedback');
  const choose = (from: PhotoWish['from']) => {
    const quality = from === 'camera' && Platform.OS === 'android' ? 0.7 : 0.5;
    return choosePhoto({ from, quality, maxEdge: 700, keepsCopy: true });
  };
  return { picture, isUploading, choose, drop };
}
