import { shown } from '../../access';
import { done, outcome } from '../../answers';
import { withBody, text } from '../../checks';
import { negotiation } from '../../negotiation';
import { page } from '../../lists';
import type { Routes } from '../../router';
import { partyOf, personParty } from '../../world/people';
import { localized } from '../../world/texts';
import type { World } from '../../world/World';
import { colleagues } from '../people/routes';
import { formLeaderboard } from '../quizzes/forms';
import {
  accept,
  withdrawNotice,
  challenge,
  current,
  definitions,
  type Duel,
  invitation,
  open,
  playedBy,
  remaining,
  requestBetween,
  rivalOf,
  notifyOfRefusal,
} from './duels';
import { endCanceledDuel, enterPool, leavePool, setReady } from './quizHub';

const phrases = [
  localized('Bol şans!', 'Good luck!'),
  localized('Güzel cevap', 'Good answer'),
  localized('Az kaldı', 'Almost there'),
  '😀',
  '🔥',
  '👏',
];

/** Declines or cancels a duel, unless it has started: then it can only be lost. */
function decline(world: World, uid: string, duel: Duel | undefined, refusal: string) {
  if (!duel || duel.status === 'CON') return outcome(refusal);
  if (duel.status === 'PND' && duel.to === uid) notifyOfRefusal(world, duel);
  duel.status = 'CNL';
  withdrawNotice(duel);
  endCanceledDuel(world, duel.form.id);
  return done();
}

export const routes: Routes = {
  'POST /api/quizhub/negotiate': () => negotiation(),
  'GET /api/Duel/{Requests,Invitations}': ({ world, me }) =>
    open(world, me.uid).map((duel) => invitation(world, duel, me.uid)),
  'POST /api/Duel/{Requests,Invitations}': withBody({ TargetPartyUId: text }, ({ world, me, body }) =>
    outcome(challenge(world, me.uid, body.TargetPartyUId ?? '')),
  ),
  'PATCH /api/Duel/Requests': ({ world, me, query }) =>
    outcome(accept(world, requestBetween(world, me.uid, query.text('partyUId')), me.uid)),
  'DELETE /api/Duel/Requests'({ world, me, query }) {
    const rival = query.text('partyUId');
    return decline(
      world,
      me.uid,
      open(world, me.uid).find(({ from, to }) => [from, to].includes(rival)),
      '9033',
    );
  },
  'POST /api/Duel/Reject': ({ world, me, query }) =>
    decline(
      world,
      me.uid,
      open(world, me.uid).find(({ form }) => String(form.id) === query.text('formId')),
      '9010',
    ),
  'GET /api/Users/Current/Duel/Ready'({ world, me }) {
    setReady(world, me.uid);
    return done();
  },
  'POST /api/Duel/{Pool,Pools/Join}'({ world, me }) {
    if (!remaining(world, me.uid)) return outcome('9037');
    if (current(world, me.uid)) return outcome('9108');
    enterPool(world, me.uid);
    return done();
  },
  // The app closes the connection first, which already removes the user from the pool.
  'DELETE /api/Duel/Pool': ({ world, me }) => outcome(leavePool(world, me.uid) ? null : '9036'),
  'GET /api/Duel/Teammates': (call) =>
    page(
      colleagues(call).map((person) => personParty(call.world.people, person)),
      call.query,
    ),
  'GET /api/Duel/ConversationTemplates': () =>
    phrases.map((Description, i) => ({ ConversationTemplateId: i + 1, Description })),
  'GET /api/FormDefinitions/Duels': ({ query }) =>
    query.text('status') === 'POL'
      ? [{ FormDefinitionId: definitions.pool }]
      : [{ FormDefinitionId: definitions.friends }],
  'GET /api/Users/Current/Duel/Remaining': ({ world, me }) => ({ RemainingDuelCount: remaining(world, me.uid) }),

  [`GET /api/${shown}/DuelStatistics`]({ world, person: { uid } }) {
    const played = playedBy(world, uid);
    const won = played.filter(({ winner }) => winner === uid).length;
    return { DuelCount: played.length, ChildrenInfo: { Completed: won, Failure: played.length - won } };
  },
  'GET /api/Users/Current/DuelCompetitionStatistics/{colleague}'({ world, me, person }) {
    const pair = [me.uid, person.uid];
    const met = playedBy(world, me.uid).filter(({ duel }) => rivalOf(duel, me.uid) === person.uid);
    return pair.map((PartyUId) => ({ PartyUId, WinCount: met.filter(({ winner }) => winner === PartyUId).length }));
  },
  // Returns the finished duels first, then a pair that still has to play.
  'GET /api/Users/Current/League/{id}/Leaderboard'({ world, me }) {
    const pairs = playedBy(world, me.uid).map(({ duel: { form } }) => ({
      Form: { FormId: form.id, Status: 'CMP' },
      Leaderboard: formLeaderboard(world, form),
    }));
    const rival = world.people.all.find((person) => person !== me);
    const waiting = [me, rival].flatMap((one) => (one ? [{ Party: partyOf(world, one.uid) }] : []));
    return [{ FormLeagues: [...pairs, { Form: null, Leaderboard: waiting }] }];
  },
};
