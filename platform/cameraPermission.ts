/** After 'refusedForGood', the system no longer asks: the user has to open its settings. */
export type CameraPermission = 'given' | 'refused' | 'refusedForGood';

/** Asks the user for the camera, unless they have already decided. Browsers ask by themselves when the camera opens. */
export const requestCameraPermission = async (): Promise<CameraPermission> => 'given';
