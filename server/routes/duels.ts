/*
 * Answers requests on duels: listing, sending, accepting and cancelling them, the pool of waiting
 * players, and statistics. A duel refers to a form by its formId, and the results come from that
 * form's runs and leaderboard, worked out anew on each request. Handlers that change a duel look
 * for it among those that open returns and set its status there.
 */
import type { Routes } from '../router';
import { findForm, formLeaderboard, runOf } from '../world/forms';
import { partyOf } from '../world/missions';
import { challenge, invitation, open, remaining } from '../world/duels';
import { personOf } from './subject';

/**
 * Null means success. A refusal is an ordinary answer with a code, not an exception.
 */
const result = (ErrorCode: string | null) => ({ IsError: ErrorCode !== null, ErrorCode, ErrorMessages: [] });

const phrases = ['Bol şans!', 'Güzel cevap', 'Az kaldı', '😀', '🔥', '👏'];

export const duels: Routes = {
  'GET /api/Duel/{Requests,Invitations}': ({ world, me }) =>
    open(world, me.uid).map((duel) => invitation(world, duel, me.uid)),
  'POST /api/Duel/{Requests,Invitations}': ({ world, me, body }) =>
    result(challenge(world, me.uid, (body as { TargetPartyUId?: string }).TargetPartyUId ?? '')),
  'PATCH /api/Duel/Requests'({ world, me, query }) {
    // Only the invited user can accept, and only while the duel is pending. Accepting twice gives
    // 9031 the second time, because the status is WTG by then.
    const duel = open(world, me.uid).find(
      (one) => one.to === me.uid && one.from === query.text('partyUId') && one.status === 'PND',
    );
    if (!duel) return result('9031');
    duel.status = 'WTG';
    return result(null);
  },
  'DELETE /api/Duel/Requests'({ world, me, query }) {
    // Either side may cancel, so the other party is looked for in both directions. The first match
    // is taken.
    const duel = open(world, me.uid).find((one) => [one.from, one.to].includes(query.text('partyUId')));
    if (!duel) return result('9033');
    duel.status = 'CNL';
    return result(null);
  },
  'POST /api/Duel/Reject'({ world, me, query }) {
    // The query gives text, so the numeric id is turned into text for the comparison.
    const duel = open(world, me.uid).find((one) => String(one.formId) === query.text('formId'));
    if (duel) duel.status = 'CNL';
    return result(duel ? null : '9010');
  },
  'POST /api/Duel/{Pool,Pools/Join}'({ world, me }) {
    // Joining again while already in the pool also counts as success, whereas leaving without
    // being in it gives 9035.
    world.duels.pool.add(me.uid);
    return result(null);
  },
  'DELETE /api/Duel/Pool': ({ world, me }) => result(world.duels.pool.delete(me.uid) ? null : '9035'),
  'GET /api/Duel/ConversationTemplates': () =>
    phrases.map((Description, i) => ({ ConversationTemplateId: i + 1, Description })),
  'GET /api/FormDefinitions/Duels': ({ query }) =>
    query.text('status') === 'POL'
      ? [{ FormDefinitionId: 901, Name: 'Rastgele Rakip' }]
      : [{ FormDefinitionId: 902, Name: 'Arkadaşınla Düello' }],
  'GET /api/Users/Current/Duel/Remaining': ({ world, me }) => ({
    RemainingDuelCount: remaining(world, me.uid),
  }),

  'GET /api/{Users/Current,Teammates/{user}}/DuelStatistics'(call) {
    const { world } = call;
    const { uid } = personOf(call);
    const own = world.duels.all.filter((duel) => [duel.from, duel.to].includes(uid));
    // A duel whose form is not found, or which the user has not begun, adds no run. The four
    // counts below can therefore add up to less than DuelCount.
    const runs = own.flatMap((duel) => {
      const form = findForm(world, String(duel.formId));
      return (form && runOf(world, form, uid)) ?? [];
    });
    const count = (status: string) => runs.filter((run) => run.status === status).length;
    return {
      DuelCount: own.length,
      ChildrenInfo: {
        Completed: count('CMP'),
        Continue: count('CON'),
        Finish: count('FIN'),
        Failure: count('FLR'),
      },
    };
  },
  'GET /api/Users/Current/DuelCompetitionStatistics/{user}'({ world, me, params }) {
    const both = [me.uid, params.user ?? ''];
    // Takes the duels between these two in either direction. The winner is the party at the top of
    // the form's leaderboard. A missing form or an empty leaderboard gives undefined, which counts
    // for neither.
    const winners = world.duels.all
      .filter((duel) => both.includes(duel.from) && both.includes(duel.to))
      .map((duel) => findForm(world, String(duel.formId)))
      .map((form) => form && formLeaderboard(world, form)[0]?.Party?.PartyUId);
    // The signed-in user comes first. If the winners are me, the other and me again, the counts
    // are 2 and 1.
    return both.map((PartyUId) => ({ PartyUId, WinCount: winners.filter((uid) => uid === PartyUId).length }));
  },
  // The season's pairs: those further up have played, the last ones are still to meet.
  'GET /api/Users/Current/League/{id}/Leaderboard'({ world, me }) {
    const form = world.forms[0];
    const played = form ? formLeaderboard(world, form).slice(0, 6) : [];
    // Cuts the six top places into pairs: 0 and 1, 2 and 3, 4 and 5. With only three places, the
    // pairs hold two, one and no entries.
    const pairs = [0, 2, 4].map((at) => ({
      Form: { FormId: form?.id ?? 0, Status: 'CMP' },
      Leaderboard: played.slice(at, at + 2),
    }));
    // Compares objects, not ids, so me has to be the very object from this list. If there is
    // nobody else, the last pair holds only me.
    const rival = world.people.all.find((person) => person !== me);
    return [
      {
        FormLeagues: [
          ...pairs,
          {
            Form: null,
            Leaderboard: [me, rival].flatMap((one) => (one ? [{ Party: partyOf(world, one.uid) }] : [])),
          },
        ],
      },
    ];
  },
};
