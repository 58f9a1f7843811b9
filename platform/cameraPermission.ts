/** Where it is refused for good, the system asks nobody any more: only its settings help. */
export type CameraPermission = 'given' | 'refused' | 'refusedForGood';

/** Where nobody has decided yet whether the camera may be used, the system asks. Browsers do so once it opens. */
export const requestCameraPermission = async (): Promise<CameraPermission> => 'given';
