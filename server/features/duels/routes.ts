import { shown } from '../../access';
import { outcome } from '../../answers';
import { taking, text } from '../../checks';
import { page } from '../../lists';
import type { Routes } from '../../router';
import { partyOf, personParty } from '../../world/people';
import { both } from '../../world/texts';
import { colleagues } from '../people/routes';
import { findForm, formLeaderboard, runOf } from '../quizzes/forms';
import { formsOf } from '../quizzes/formSeeds';
import { challenge, duelsOf, invitation, open, remaining } from './duels';

const phrases = [
  both('Bol şans!', 'Good luck!'),
  both('Güzel cevap', 'Good answer'),
  both('Az kaldı', 'Almost there'),
  '😀',
  '🔥',
  '👏',
];

export const routes: Routes = {
  'GET /api/Duel/{Requests,Invitations}': ({ world, me }) =>
    open(world, me.uid).map((duel) => invitation(world, duel, me.uid)),
  'POST /api/Duel/{Requests,Invitations}': taking({ TargetPartyUId: text }, ({ world, me, body }) =>
    outcome(challenge(world, me.uid, body.TargetPartyUId ?? '')),
  ),
  'PATCH /api/Duel/Requests'({ world, me, query }) {
    const duel = open(world, me.uid).find(
      (one) => one.to === me.uid && one.from === query.text('partyUId') && one.status === 'PND',
    );
    if (duel) duel.status = 'WTG';
    return outcome(duel ? null : '9031');
  },
  'DELETE /api/Duel/Requests'({ world, me, query }) {
    const duel = open(world, me.uid).find((one) => [one.from, one.to].includes(query.text('partyUId')));
    if (duel) duel.status = 'CNL';
    return outcome(duel ? null : '9033');
  },
  'POST /api/Duel/Reject'({ world, me, query }) {
    const duel = open(world, me.uid).find((one) => String(one.formId) === query.text('formId'));
    if (duel) duel.status = 'CNL';
    return outcome(duel ? null : '9010');
  },
  'POST /api/Duel/{Pool,Pools/Join}'({ world, me }) {
    duelsOf(world).pool.add(me.uid);
    return outcome(null);
  },
  // Whoever gives up has left the pool already, because the connection went first.
  'DELETE /api/Duel/Pool'({ world, me }) {
    duelsOf(world).pool.delete(me.uid);
    return outcome(null);
  },
  'GET /api/Duel/Teammates': (call) =>
    page(
      colleagues(call).map((person) => personParty(call.world.people, person)),
      call.query,
    ),
  'GET /api/Duel/ConversationTemplates': () =>
    phrases.map((Description, i) => ({ ConversationTemplateId: i + 1, Description })),
  'GET /api/FormDefinitions/Duels': ({ query }) =>
    query.text('status') === 'POL'
      ? [{ FormDefinitionId: 901, Name: both('Rastgele Rakip', 'Random Rival') }]
      : [{ FormDefinitionId: 902, Name: both('Arkadaşınla Düello', 'Duel with a Friend') }],
  'GET /api/Users/Current/Duel/Remaining': ({ world, me }) => ({ RemainingDuelCount: remaining(world, me.uid) }),

  [`GET /api/${shown}/DuelStatistics`]({ world, person: { uid } }) {
    const all = duelsOf(world).all.filter((duel) => [duel.from, duel.to].includes(uid));
    const runs = all.flatMap((duel) => {
      const form = findForm(world, String(duel.formId));
      return (form && runOf(world, form, uid)) ?? [];
    });
    const count = (status: string) => runs.filter((run) => run.status === status).length;
    return {
      DuelCount: all.length,
      ChildrenInfo: {
        Completed: count('CMP'),
        Continue: count('CON'),
        Finish: count('FIN'),
        Failure: count('FLR'),
      },
    };
  },
  'GET /api/Users/Current/DuelCompetitionStatistics/{colleague}'({ world, me, person }) {
    const pair = [me.uid, person.uid];
    const winners = duelsOf(world)
      .all.filter((duel) => pair.includes(duel.from) && pair.includes(duel.to))
      .map((duel) => findForm(world, String(duel.formId)))
      .map((form) => form && formLeaderboard(world, form)[0]?.Party?.PartyUId);
    return pair.map((PartyUId) => ({ PartyUId, WinCount: winners.filter((uid) => uid === PartyUId).length }));
  },
  // The season's pairs: those further up have played, the last ones are still to meet.
  'GET /api/Users/Current/League/{id}/Leaderboard'({ world, me }) {
    const form = formsOf(world)[0];
    const played = form ? formLeaderboard(world, form).slice(0, 6) : [];
    const pairs = [0, 2, 4].map((at) => ({
      Form: { FormId: form?.id ?? 0, Status: 'CMP' },
      Leaderboard: played.slice(at, at + 2),
    }));
    const rival = world.people.all.find((person) => person !== me);
    const waiting = [me, rival].flatMap((one) => (one ? [{ Party: partyOf(world, one.uid) }] : []));
    return [{ FormLeagues: [...pairs, { Form: null, Leaderboard: waiting }] }];
  },
};
