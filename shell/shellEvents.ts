import { createEmitter } from '#/platform/createEmitter';

/** Home pages load the new notifications again. */
export const notificationsArrived = createEmitter();
/** The duel lobby loads its requests again. */
export const duelsChanged = createEmitter();
/** It is known whether there is a table of the month's best. */
export const monthsBestKnown = createEmitter();
