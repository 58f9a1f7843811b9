/*
 * Connects missions to the server: their routes, the payments due when a world opens, and the
 * updates when it catches up.
 */
import type { Feature } from '../../Feature';
import { payPastLevels, settleMissions } from './prizes';
import { updateUserLevels } from './progress';
import { routes } from './routes';

export const missions: Feature = {
  routes,
  open(world) {
    // This goes first because each prize is paid only once: settling would date these prizes to
    // the mission's end instead of the level's completion.
    payPastLevels(world);
    settleMissions(world);
  },
  catchUp(world) {
    settleMissions(world);
    // Settling can add prize points to the ledger, so the levels are counted after it.
    updateUserLevels(world);
  },
};
