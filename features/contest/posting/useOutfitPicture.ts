import { useEffect, useRef, useState } from 'react';
import { Platform } from 'react-native';
import { firstValueFrom } from 'rxjs';
import { myCommonApi } from '#/data/common';
import { pickPhoto, type PhotoWish } from '#/platform/photos';
import { tell } from '#/ui-kit/dialog';
import type { ChosenPicture } from './outfitRecord';

/** The picture of an outfit, which is uploaded as soon as it has been chosen. Only the last one counts. */
export function useOutfitPicture() {
  const [picture, setPicture] = useState<ChosenPicture | null>(null);
  const [isUploading, setUploading] = useState(false);
  const last = useRef<object | null>(null);
  useEffect(() => () => void (last.current = null), []);

  const drop = () => {
    last.current = null;
    setPicture(null);
  };
  const choose = async (from: PhotoWish['from']) => {
    const quality = from === 'camera' && Platform.OS === 'android' ? 0.7 : 0.5;
    const photo = await pickPhoto({ from, quality, longestEdge: 700, keepsCopy: true });
    if (!photo) return;
    const own = (last.current = {});
    setPicture({ uri: photo.uri });
    setUploading(true);
    const upload = firstValueFrom(myCommonApi.uploadImage({ file: photo.form, referenceType: 'feedback' }));
    const shortId = await upload.catch(() => undefined);
    if (last.current !== own) return;
    setUploading(false);
    setPicture(shortId ? { uri: photo.uri, shortId } : null);
    // It can be chosen again.
    if (!shortId) tell({ text: 'dialog_error_occurred_try_again' });
  };
  return { picture, isUploading, choose, drop };
}
