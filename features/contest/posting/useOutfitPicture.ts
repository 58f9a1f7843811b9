import { Platform } from 'react-native';
import type { PhotoOptions } from '#/platform/photos';
import { usePhotoUpload } from '#/ui-kit/usePhotoUpload';

export function useOutfitPicture() {
  const { photo: picture, isUploading, choose: choosePhoto, drop } = usePhotoUpload('feedback');
  const choose = (from: PhotoOptions['from']) => {
    const quality = from === 'camera' && Platform.OS === 'android' ? 0.7 : 0.5;
    return choosePhoto({ from, quality, maxEdge: 700, savesToLibrary: true });
  };
  return { picture, isUploading, choose, drop };
}
