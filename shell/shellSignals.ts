import { signal } from '#/platform/signal';

/** Home pages load the new notifications again. */
export const notificationsArrived = signal();
/** The duel lobby loads its requests again. */
export const duelsChanged = signal();
