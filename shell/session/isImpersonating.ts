import { systemConst } from '../systemConst';
import { impersonatedUserId } from './startRules';

/** True while an administrator impersonates a user. Don't mark that user's news as read. */
export const isImpersonating = (): boolean => !!impersonatedUserId(systemConst.acrValues);
