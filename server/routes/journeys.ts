/*
 * Answers requests for stories and chapters from the journey list kept in the world, with progress
 * worked out per person.
 */
import { notFound, type Call, type Routes } from '../router';
import { chapterMissions, chapterRecord, stories } from '../world/journeys';
import { personOf } from './subject';

/**
 * Shared by the chapter list and CompletionStats; the latter may name a teammate, whom personOf
 * resolves, otherwise the caller's own progress is shown.
 */
const chapters = (call: Call) =>
  call.world.journey.map((chapter) => chapterRecord(call.world, chapter, personOf(call).uid, call.base));

export const journeys: Routes = {
  'GET /api/Users/Current/Stories': ({ query, base }) => stories(query.text('theme'), base),
  'GET /api/Users/Current/Chapters': chapters,
  'GET /api/Users/Current/Chapters/{id}'(call) {
    const { world, me, params, base } = call;
    // Path parameters are text, so the numeric id is turned into text before comparing.
    const chapter = world.journey.find((one) => String(one.id) === params.id) ?? notFound('Bölüm');
    return {
      ...chapterRecord(world, chapter, me.uid, base),
      PartyMissions: chapterMissions(world, chapter, me.uid),
    };
  },
  'GET /api/{Users/Current,Teammates/{user}}/Chapters/CompletionStats': chapters,
};
