import { createEmitter } from '#/platform/createEmitter';

/** Home screens refetch the notifications, and kudos screens their lists. */
export const notificationsArrived = createEmitter();
/** The duel lobby refetches its requests. */
export const duelsChanged = createEmitter();
/** The response that contains the month's best has arrived, and says whether there are any. */
export const monthsBestKnown = createEmitter();
