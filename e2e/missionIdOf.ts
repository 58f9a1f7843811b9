import { missionsOf } from '#/server/features/missions/missionSeeds';
import { inLanguage } from '#/server/world/texts';
import { localizeProducts } from '#/server/world/productText';
import { worldOf } from '#/server/worlds';

/** The id of a mission by its Turkish name, in the same firm as the one behind the phones. */
export function missionIdOf(name: string): number | undefined {
  return missionsOf(worldOf('Demo')).all.find(
    (mission) => localizeProducts(inLanguage(mission.name, 'tr'), 'tr') === name,
  )?.id;
}
