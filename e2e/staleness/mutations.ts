/*
 * Pairs requests that change data on the back end with a title and a function that prepares a
 * fitting payload, and finds those that the app sends but that have no such entry. Most payloads
 * come from further requests to the local back end, so they refer to rows that exist there, and
 * preparing one may itself change data. `after` ties a request to a payload of its own type.
 * `untestedMutations` compares the actions of the data modules with the two tables, then searches
 * the app's sources for the names that remain. Those sources are read once, when the module loads.
 */
import { readdirSync, readFileSync } from 'node:fs';
import path from 'node:path';
import { myAuthAction } from '#/data/auth';
import { myCommonAction } from '#/data/common';
import { myCommunicationAction } from '#/data/communication';
import * as data from '#/data';
import { type ComplexAction, requestHandlerOf } from '#/data/core';
import { externalAction } from '#/data/external';
import type { Id } from '#/data/records';
import { myFormAction } from '#/data/form';
import { myMechanicAction } from '#/data/mechanic';
import { myOrganizationAction } from '#/data/organization';
import { sendRequest } from './sendRequest';
import { control } from './testServer';
import { aColleague, firstContest, firstForm, firstTicket, one } from './routeParams';

export interface Mutation {
  /** Completes the test's title: "… after a vote". */
  title: string;
  /**
   * The payload type is erased here so that requests with different payloads fit in one list.
   * Whoever sends the request must pass it the result of its own `prepare`.
   */
  request: ComplexAction<never, unknown>;
  /** Returns the payload, and prepares the data that the mutation needs. Runs before the screens open. */
  prepare: () => Promise<unknown>;
}

/**
 * `P` comes from both the request and `prepare`, so a payload that doesn't fit is a type error
 * here. This is the last place that checks it, because the cast drops the type.
 */
const after = <P, A>(title: string, request: ComplexAction<P, A>, prepare: () => Promise<P> | P): Mutation => ({
  title,
  request: request as unknown as Mutation['request'],
  // The async wrapper also takes functions that return a plain value, and turns an exception
  // thrown by one into a rejected promise.
  prepare: async () => prepare(),
});

const { loadTopicPosts, savePostFavorite } = myCommunicationAction;

/**
 * The posts belong to the topic of the first contest, so the contest has to be loaded first.
 * Throws if either list is empty.
 */
const firstOutfit = async () =>
  one((await sendRequest(loadTopicPosts, { TopicId: (await firstContest()).TopicId })).Data);

/**
 * The file contains plain text and is a PNG by its declared type alone. The entry for a new photo
 * uploads it first and then sends the upload's result, as a string, as its payload.
 */
const picture = async () => {
  const file = new FormData();
  file.append('image', new Blob(['a picture'], { type: 'image/png' }), 'picture.png');
  return { file, referenceType: 'user' };
};

/** Makes a colleague request a duel. */
const requestedDuel = async () => {
  const { Code = '' } = await sendRequest(myOrganizationAction.loadCurrentUser);
  // The duel is addressed by the current user's code, so the user is loaded before this. The
  // requests are loaded after it, or the new one would be missing from the list.
  control('duel', { from: 'kemal', to: Code });
  const request = one(await sendRequest(myFormAction.loadDuelRequests));
  return { FormId: request.FormId, PartyUId: request.Party?.PartyUId ?? '' };
};

/**
 * The status selects which definitions are offered: a direct challenge takes one with 'WTG', the
 * search for an opponent one with 'POL'.
 */
const duelDefinition = async (Status: string) =>
  one(await sendRequest(myMechanicAction.loadFormDefinitionDuels, { Status })).FormDefinitionId;

/**
 * Joins the first quiz and returns its ID, which is also the whole payload for ending a quiz.
 * Details, questions and answers are requested for a form joined this way.
 */
async function joinedForm() {
  const { FormId } = await firstForm();
  await sendRequest(myMechanicAction.joinUserForm, { FormId });
  return FormId;
}

/**
 * Loads the questions again on each call and answers the first one, so a call after a sent answer
 * gets the question that is then due. It picks the first option, whether it is right or not.
 * Nothing is sent as an answer here; the caller does that.
 */
async function anAnswer(FormId: Id) {
  const question = one(await sendRequest(myMechanicAction.loadFormQuestions, FormId));
  const OptionIds = [one(question.QuestionOptions).QuestionOptionId];
  return { FormId, AnswerType: 'ANS', QuestionId: question.QuestionId, OptionIds };
}

/** Answers all questions but the last one. The last answer ends the quiz, which gives points and progress. */
async function theLastAnswer() {
  const FormId = await joinedForm();
  const { QuestionCount = 0 } = await sendRequest(myMechanicAction.loadCurrentUserFormDetail, { FormId });
  // Counts down from the number of all questions, which fits a quiz without answers so far. With 3
  // questions it sends answers for `left` = 3 and 2, and the third is left over. With 1 question
  // it sends none.
  for (let left = QuestionCount; left > 1; left--) {
    // The answers have to go one after the other, because the next question is loaded only after
    // the previous answer has been handled.
    await sendRequest(myMechanicAction.answerQuestion, await anAnswer(FormId));
  }
  // This answer is returned and not sent, as sending it is the mutation under test.
  return anAnswer(FormId);
}

async function aLifeline() {
  const FormId = await joinedForm();
  // `Expand` asks for the lifelines along with the form. Without them, `one` would throw below.
  const form = await sendRequest(myMechanicAction.loadCurrentUserFormDetail, { FormId, Expand: 'FormLifelines' });
  const { QuestionId } = one(await sendRequest(myMechanicAction.loadFormQuestions, FormId));
  // The payload spells the key `FormLifeLineId`, while the loaded record has `FormLifelineId`. The
  // two are not interchangeable.
  return { FormId, QuestionId, FormLifeLineId: one(form.FormLifelines).FormLifelineId, FormOptionIds: [] };
}

/**
 * Shared by the declared and the forwarded sale, which copies it before adding fields. Don't
 * change it in place, or later payloads would change too.
 */
const sale = { ActivityCode: 'a1', Quantity: 2, ActorType: 'Customer', ActorCode: 'C1' };

/** Declares a sale, which the user can delete until a manager has approved it. */
async function declaredSale() {
  // The sale is saved first and then read back from the list, since `TransactionId` for deleting
  // and `Code` for forwarding come from the listed row.
  await sendRequest(myMechanicAction.saveUserActivityTransaction, sale);
  return one((await sendRequest(myMechanicAction.loadCurrentUserLastTransactions, { Status: 'DEC' })).Data);
}

const cheapReward = async () => {
  const { Data } = await sendRequest(myMechanicAction.loadGoodsStore);
  // Looks at the first cost only. A reward without one counts as infinitely expensive and goes
  // last: costs of 50, none and 20 are sorted as 20, 50, none.
  const priceOf = (reward: (typeof Data)[number]) => reward.RewardCosts?.[0]?.Score ?? Infinity;
  // Sorts a copy, because `sort` would reorder the response's own list. The cheapest reward is the
  // one that the user's points are most likely to cover.
  return one([...Data].sort((a, b) => priceOf(a) - priceOf(b))).RewardUId;
};

/** Buys a reward that can be used. */
async function ownGoods() {
  // The purchase comes first so that the list has at least one item to return. The result holds
  // just the ID, so it can be sent as it is or extended with a status.
  await sendRequest(myMechanicAction.savePurchaseGoods, await cheapReward());
  const { UserRewardId } = one((await sendRequest(myMechanicAction.loadCurrentUserGoodsLast, { Status: 'ERN' })).Data);
  return { UserRewardId };
}

/** All mutations that the app sends, each with a payload that fits the local back end's data. */
export const mutations: readonly Mutation[] = [
  after('a vote', savePostFavorite, async () => (await firstOutfit()).PostUId ?? ''),
  after('a vote is taken back', myCommunicationAction.deletePostFavorite, async () => {
    const { PostUId = '' } = await firstOutfit();
    // Votes first, so that there is a vote to take back.
    await sendRequest(savePostFavorite, PostUId);
    return PostUId;
  }),
  after('a reply to a ticket', myCommunicationAction.savePost, async () => ({
    TopicId: (await firstTicket()).TopicId,
    Description: 'Teşekkürler!',
    Status: 'PUB',
    PostMedias: [],
  })),
  after('a ticket is closed', myCommunicationAction.saveTopic, async () => ({
    ...(await firstTicket()),
    Status: 'CMP',
  })),
  after('a new story', myCommunicationAction.saveUserAnnouncementRequest, () => ({ Name: 'Günaydın!', Status: 'PUB' })),
  after('points are converted', externalAction.saveTalqoraInstructions, () => ({ Point: 10 })),
  after('a challenge to a duel', myFormAction.requestDuel, async () => ({
    FormDefinitionId: await duelDefinition('WTG'),
    PartyUId: 'u1',
    TargetPartyUId: (await aColleague()).PartyUId,
    InvitationWaitingDuration: 10,
  })),
  after('a duel is accepted', myFormAction.acceptDuel, requestedDuel),
  after('a duel is declined', myFormAction.rejectDuel, requestedDuel),
  after(
    'a duel is declined on the start screen',
    myMechanicAction.rejectDuel,
    async () => (await requestedDuel()).FormId,
  ),
  after('a search for an opponent', myFormAction.createPool, async () => ({
    FormDefinitionId: await duelDefinition('POL'),
    InvitationWaitingDuration: 10,
    PartyUId: null,
  })),
  after('a search is cancelled', myFormAction.cancelPool, async () => {
    // The pool is created and cancelled with the same definition, so its ID is loaded once and
    // used for both.
    const FormDefinitionId = await duelDefinition('POL');
    await sendRequest(myFormAction.createPool, { FormDefinitionId, InvitationWaitingDuration: 10, PartyUId: null });
    return { FormDefinitionId };
  }),
  after('a quiz is joined', myMechanicAction.joinUserForm, async () => ({ FormId: (await firstForm()).FormId })),
  after('an answer', myMechanicAction.answerQuestion, async () => anAnswer(await joinedForm())),
  after('the last answer of a quiz', myMechanicAction.answerQuestion, theLastAnswer),
  after('a lifeline is used', myMechanicAction.useFormLifelines, aLifeline),
  after('a quiz is ended', myMechanicAction.completeForm, joinedForm),
  after('a purchase', myMechanicAction.savePurchaseGoods, cheapReward),
  after('a sale is declared', myMechanicAction.saveUserActivityTransaction, () => sale),
  after('a sale is forwarded', myMechanicAction.saveUserActivityPartyTransaction, async () => ({
    ...sale,
    Status: 'DEC',
    PartyUType: 'USR',
    PartyCode: 'kemal',
    Code: (await declaredSale()).Code,
  })),
  after(
    'a sale is deleted',
    myMechanicAction.deleteUserActivityTransaction,
    async () => (await declaredSale()).TransactionId,
  ),
  after('goods are used', myMechanicAction.useRequestUserReward, ownGoods),
  after('the use of goods is cancelled', myMechanicAction.changeUserRewardRequest, async () => {
    const goods = await ownGoods();
    await sendRequest(myMechanicAction.useRequestUserReward, goods);
    // 'ERN' is also the status by which `ownGoods` finds goods that can be used, so this puts them
    // back into that state.
    return { ...goods, Status: 'ERN' };
  }),
  after('a payment card is saved', myMechanicAction.saveFundrixUserCard, () => ({
    CardNumber: '1234',
    MsisdnNumber: '5',
  })),
  after('kudos', myMechanicAction.saveKudosShare, async () => ({
    TargetUserUId: (await aColleague()).PartyUId,
    RewardUId: one((await sendRequest(myMechanicAction.loadCurrentUserKudos)).Data).RewardUId,
    Explanation: 'İyi ki varsın.',
  })),
  after('a new photo', myOrganizationAction.changeCurrentUserImage, async () =>
    String(await sendRequest(myCommonAction.uploadImage, await picture())),
  ),
  after('a consent', myOrganizationAction.changeUserFields, () => [{ Code: 'PrivacyPolicy', Value: '1' }]),
];

/** Mutations that change nothing on any screen, with the reason. */
const withoutEffect = new Map<unknown, string>([
  [myCommonAction.setLoggerLog, 'no screen shows the log'],
  [myAuthAction.changeUserPassword, 'no screen shows passwords'],
  [myCommonAction.saveUserFields, 'only its own screen shows this, and updates it itself'],
  [myMechanicAction.saveCustomer, 'its screen selects the new customer, and each search loads the list again'],
  [myCommonAction.uploadImage, 'the picture is only visible after another mutation'],
  [myOrganizationAction.signoutUser, 'ends the session'],
]);

const root = path.resolve(import.meta.dirname, '../..');
/**
 * Searches both folders with their subfolders and keeps .ts and .tsx files, except tests: 'a.tsx'
 * is read, 'a.test.tsx' is not. A request that is mentioned just in a test or in another folder
 * therefore doesn't count as sent.
 */
const sources = ['features', 'shell'].flatMap((folder) =>
  readdirSync(path.join(root, folder), { recursive: true, encoding: 'utf8' })
    .filter((file) => /(?<!\.test)\.tsx?$/.test(file))
    .map((file) => readFileSync(path.join(root, folder, file), 'utf8')),
);

/** Whether a screen sends this request. Some are not used yet. */
const isSent = (name: string) => sources.some((text) => new RegExp(`\\b${name}\\b`).test(text));

/** Returns the mutations that the app uses and that are missing in both tables. */
export function untestedMutations(): string[] {
  // Actions are compared by identity, not by name. `rejectDuel` exists in two domains, and each
  // has its own entry above. The reasons in `withoutEffect` are for readers; the code uses its
  // keys alone.
  const known = new Set<unknown>([...withoutEffect.keys(), ...mutations.map(({ request }) => request)]);
  // Domains are recognized by the ending of their export's name, so actions in an export with
  // another ending are not checked.
  const domains = Object.entries(data).flatMap(([name, offered]) =>
    name.endsWith('Action') ? [offered as object] : [],
  );
  // Entries without a request handler, and requests that only load, drop out first. The search for
  // the name comes last and matches whole words anywhere in the text, even in comments. It can't
  // tell apart two domains that use the same name. An empty result means that the tables are
  // complete.
  return domains
    .flatMap((domain) => Object.entries(domain) as [string, ComplexAction][])
    .filter(([, request]) => requestHandlerOf(request.TriggerType)?.isMutation && !known.has(request))
    .flatMap(([name]) => (isSent(name) ? name : []));
}
