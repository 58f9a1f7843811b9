import { useEffect, useRef, useState } from 'react';
import { firstValueFrom } from 'rxjs';
import { myCommonApi } from '#/data/common';
import { focusedScreen } from '#/data/core';
import { requestCameraPermission } from '#/platform/cameraPermission';
import { pickPhoto, type PhotoOptions } from '#/platform/photos';
import type { AlertOptions } from './dialog';

export interface ChosenPhoto {
  /** Where it lies on this device. */
  uri: string;
  /** Once the server has it. */
  shortId?: string;
}

/**
 * A photo that is uploaded as soon as somebody has chosen it. It `isLoading` until the server has it: what it belongs to
 * would go out without it.
 */
export function usePhotoUpload(referenceType: string, failure?: Partial<AlertOptions>) {
  const [photo, setPhoto] = useState<ChosenPhoto | null>(null);
  const [isUploading, setUploading] = useState(false);
  const awaited = useRef<object | null>(null);
  useEffect(() => () => void (awaited.current = null), []);

  /** One at a time. Ends with the photo, or with null where there is none, or nobody waits for it any more. */
  const choose = async (wish?: PhotoOptions): Promise<Required<ChosenPhoto> | null> => {
    if (awaited.current) return null;
    const screen = focusedScreen();
    const own = (awaited.current = {});
    // Ask before the loader appears: it would cover Android's explanation.
    const permission = wish?.from === 'camera' ? await requestCameraPermission() : 'given';
    if (awaited.current !== own) return null;
    if (permission !== 'given') {
      awaited.current = null;
      if (permission === 'refusedForGood') screen.showAlert({ text: 'camera_refused', ...failure });
      return null;
    }
    setUploading(true);
    const tellFailure = () => screen.showAlert({ text: 'dialog_error_occurred_try_again', ...failure });
    const chosen = await pickPhoto(wish).catch(tellFailure);
    if (chosen && awaited.current === own) setPhoto({ uri: chosen.uri });
    const upload = chosen && firstValueFrom(myCommonApi.uploadImage({ file: chosen.form, referenceType }));
    const shortId = await upload?.catch(() => null);
    if (awaited.current !== own) return null;
    awaited.current = null;
    setUploading(false);
    if (!chosen) return null;
    const uploaded = shortId ? { uri: chosen.uri, shortId } : null;
    setPhoto(uploaded);
    // It can be chosen again.
    if (!uploaded) tellFailure();
    return uploaded;
  };
  const drop = () => {
    awaited.current = null;
    setUploading(false);
    setPhoto(null);
  };
  return { photo, isUploading, choose, drop };
}
