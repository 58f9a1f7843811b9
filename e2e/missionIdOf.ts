import { missionsOf } from '#/server/features/missions/missionSeeds';
import { inLanguage } from '#/server/world/texts';
import { localizeProducts } from '#/server/world/productText';
import { worldOf } from '#/server/worlds';

/** Returns a mission's id by its Turkish name. The test creates the same data as the back end. */
export function missionIdOf(name: string): number | undefined {
  return missionsOf(worldOf('Demo')).all.find(
    (mission) => localizeProducts(inLanguage(mission.name, 'tr'), 'tr') === name,
  )?.id;
}
