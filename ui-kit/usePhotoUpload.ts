import { useEffect, useRef, useState } from 'react';
import { firstValueFrom } from 'rxjs';
import { myCommonApi } from '#/data/common';
import { focusedScreen } from '#/data/core';
import { requestCameraPermission } from '#/platform/cameraPermission';
import { pickPhoto, type PhotoOptions } from '#/platform/photos';
import type { AlertOptions } from './dialog';

export interface ChosenPhoto {
  /** The file on this device. */
  uri: string;
  /** Set once the photo is uploaded. */
  shortId?: string;
}

/**
 * Uploads a photo as soon as the user has chosen it. Wait until `isUploading` is false before you send the form that it
 * belongs to.
 */
export function usePhotoUpload(referenceType: string, failure?: Partial<AlertOptions>) {
  const [photo, setPhoto] = useState<ChosenPhoto | null>(null);
  const [isUploading, setUploading] = useState(false);
  const currentChoice = useRef<object | null>(null);
  useEffect(() => () => void (currentChoice.current = null), []);

  /** Returns null if no photo was chosen and uploaded, or while another one is being uploaded. */
  const choose = async (options?: PhotoOptions): Promise<Required<ChosenPhoto> | null> => {
    if (currentChoice.current) return null;
    const screen = focusedScreen();
    const thisChoice = (currentChoice.current = {});
    // Ask before the loader appears: it would cover Android's explanation.
    const permission = options?.from === 'camera' ? await requestCameraPermission() : 'given';
    if (currentChoice.current !== thisChoice) return null;
    if (permission !== 'given') {
      currentChoice.current = null;
      if (permission === 'refusedForGood') screen.showAlert({ text: 'camera_refused', ...failure });
      return null;
    }
    setUploading(true);
    const showFailure = () => screen.showAlert({ text: 'dialog_error_occurred_try_again', ...failure });
    const chosen = await pickPhoto(options).catch(showFailure);
    if (chosen && currentChoice.current === thisChoice) setPhoto({ uri: chosen.uri });
    const upload = chosen && firstValueFrom(myCommonApi.uploadImage({ file: chosen.form, referenceType }));
    const shortId = await upload?.catch(() => null);
    if (currentChoice.current !== thisChoice) return null;
    currentChoice.current = null;
    setUploading(false);
    if (!chosen) return null;
    const uploaded = shortId ? { uri: chosen.uri, shortId } : null;
    setPhoto(uploaded);
    if (!uploaded) showFailure();
    return uploaded;
  };
  const drop = () => {
    currentChoice.current = null;
    setUploading(false);
    setPhoto(null);
  };
  return { photo, isUploading, choose, drop };
}
