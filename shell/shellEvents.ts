import { signal } from '#/platform/signal';

/** Home pages load the new notifications again. */
export const notificationsArrived = signal();
/** The duel lobby loads its requests again. */
export const duelsChanged = signal();
/** It is known whether there is a table of the month's best. */
export const monthsBestKnown = signal();
