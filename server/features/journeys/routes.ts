import { shown } from '../../access';
import { notFound } from '../../answers';
import type { Call, Routes } from '../../router';
import { localized } from '../../world/texts';
import { chapterMissions, chapterRecord, journeyOf, stories } from './journeys';

const chapters = ({ world, person, base }: Call) =>
  journeyOf(world).map((chapter) => chapterRecord(world, chapter, person.uid, base));

export const routes: Routes = {
  'GET /api/Users/Current/Stories': ({ query, base }) => stories(query.text('theme'), base),
  'GET /api/Users/Current/Chapters': chapters,
  'GET /api/Users/Current/Chapters/{id}'({ world, me, params, base }) {
    const chapter =
      journeyOf(world).find((one) => String(one.id) === params.id) ?? notFound(localized('Bölüm', 'The chapter'));
    return {
      ...chapterRecord(world, chapter, me.uid, base),
      PartyMissions: chapterMissions(world, chapter, me.uid),
    };
  },
  [`GET /api/${shown}/Chapters/CompletionStats`]: chapters,
};
