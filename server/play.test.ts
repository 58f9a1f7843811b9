/*
 * Tests what users do with their points and profile: buying rewards, answering a quiz, changing
 * the picture and forwarding a sale. Most tests compare the balance or a list before and after a
 * request, since a refusal must leave no trace. The data is reset before each test, and `token` is
 * shared, so helpers such as `points` read as whoever signed in last.
 */
import { beforeEach, expect, test } from 'vitest';
import type {
  Commessage,
  FormQuestion,
  PagedResult,
  RewardDefinition,
  ScoreInfo,
  User,
  UserReward,
} from '#/data/records';
import { runBackEnd } from './testClient';

const { get, control, signIn, send } = runBackEnd();

let token: string;
beforeEach(async () => {
  await control('reset');
  token = await signIn();
});

const points = async () => (await get<ScoreInfo[]>('/api/Users/Current/RemainingBalance', token))[0]?.Value as number;

test('charges points only for rewards that the user can buy', async () => {
  const { Data: goods } = await get<PagedResult<RewardDefinition>>('/api/Rewards/Store', token);
  // Looks up the id by the name in the store, since the address of a purchase needs the id.
  const buy = async (name: string) => {
    const id = goods.find((reward) => reward.Name === name)?.RewardUId;
    return (await send('PATCH', `/api/Rewards/${id}/Purchase`, { token })).body;
  };
  const before = await points();
  expect(await buy('Kulaklık')).toMatchObject({ IsError: false });
  expect(await points()).toBe(before - 800);
  const held = await get<PagedResult<UserReward>>('/api/Users/Current/Goods/Last?pageNumber=1', token);
  // Expects the new purchase in first place, so the list must start with the latest reward.
  expect(held.Data[0]).toMatchObject({ Name: 'Kulaklık', CurrentStatus: 'ERN' });
  expect(await buy('Tablet')).toMatchObject({ IsError: true, ErrorCode: 4001 });
  expect(await buy('Saat')).toMatchObject({ IsError: true, ErrorCode: 4002 });
  // Still only 800 less: the two refused purchases cost nothing.
  expect(await points()).toBe(before - 800);
});

test('refuses rewards that are sold out, expired or reserved for another level', async () => {
  const buy = async (uid: string) => (await send('PATCH', `/api/Rewards/${uid}/Purchase`, { token })).body;
  const before = await points();
  expect(await buy('dinner')).toMatchObject({ IsError: true, ErrorCode: 4000 });
  expect(await buy('speaker')).toMatchObject({ IsError: false });
  // The same request succeeded a moment ago, so it is the first purchase that makes this one fail.
  expect(await buy('speaker')).toMatchObject({ IsError: true, ErrorCode: 4002 });
  // One of the three attempts went through, so the balance falls by the price of one speaker,
  // 1100.
  expect(await points()).toBe(before - 1100);

  // Fetches the id of a reward that the user holds before the clock moves, to try to use it 100
  // days later.
  const { Data } = await get<PagedResult<UserReward>>('/api/Users/Current/UserReward/groceries?pageNumber=1', token);
  const use = { Status: 'DST', UserRewardId: Data[0]?.UserRewardId };
  await control('clock?days=100');
  token = await signIn();
  expect(await buy('concert')).toMatchObject({ IsError: true, ErrorCode: 4000 });
  expect((await send('PATCH', '/api/Rewards/UsageRequest', { token, body: use })).body).toMatchObject({
    IsError: true,
  });
  await control('clock');
});

test('asks quiz questions one at a time, and pays at the end', async () => {
  const before = await points();
  const open = () => get<FormQuestion[]>('/api/Users/Current/FormQuestions?formId=3001', token);
  // There are no questions until the user joins the quiz.
  expect(await open()).toEqual([]);
  await send('POST', '/api/Forms/3001/Join', { token, body: [] });

  const results = [];
  // Asks for the open question again after each answer, and ends when the list is empty. This
  // relies on the server to stop offering a question once it is answered.
  for (let [question] = await open(); question; [question] = await open()) {
    // Picks the second option every time, whether it is right or not.
    const OptionIds = [question.QuestionOptions?.[1]?.QuestionOptionId];
    const body = { FormId: 3001, AnswerType: 'ANS', QuestionId: question.QuestionId, OptionIds };
    results.push(
      ((await send('POST', '/api/FormQuestions/3001/Answer', { token, body })).body as { Data: object }).Data,
    );
    // Sends the first answer twice. The repeat must be refused and isn't added to `results`, so
    // the count below stays at five.
    if (results.length === 1) {
      expect((await send('POST', '/api/FormQuestions/3001/Answer', { token, body })).body).toMatchObject({
        IsError: true,
        ErrorCode: 9114,
      });
    }
  }
  expect(results).toHaveLength(5);
  // The last answer is wrong, but it still completes the quiz, and the points are paid.
  expect(results.at(-1)).toMatchObject({
    FormPartyStatStatus: 'CMP',
    IsCorrect: false,
    SequenceAnswerCount: 0,
  });
  expect(await points()).toBe(before + 30);
});

test('changes the profile picture to an avatar or an uploaded photo', async () => {
  const choose = async (id: string) =>
    (await send('PATCH', `/api/Users/Current/Image/${id}`, { token, body: {} })).status;
  // Loads the picture that the profile now points to and returns its content type, which tells a
  // drawn avatar (SVG) from an uploaded photo.
  const shown = async () => {
    const { ImageUrl } = await get<User>('/api/Users/Current', token);
    return (await send('GET', `/mx${ImageUrl}`)).headers.get('content-type');
  };
  expect(await choose('avatar3')).toBe(200);
  expect(await shown()).toContain('image/svg');
  const photo = new FormData();
  // A single letter is no real PNG, so the type expected below can only come from the one declared
  // here.
  photo.append('image', new Blob(['x'], { type: 'image/png' }));
  // The upload answers with the id of the picture, which goes straight into the address that
  // selects it.
  expect(await choose((await send('POST', '/api/Upload', { token, body: photo })).body)).toBe(200);
  expect(await shown()).toBe('image/png');
  expect(await choose('nothing')).toBe(404);
});

test('notifies only the manager to whom a sale is forwarded', async () => {
  const sale = { ActivityCode: 'A1', Quantity: 2 };
  const declared = await send('POST', '/api/Users/Current/ActivityTransactions', { token, body: sale });
  const { Code } = (declared.body as { Data: { Code: string } }).Data;
  // Repeats the sale with its code, so that the request refers to the sale declared above.
  const forward = async (PartyCode: string) =>
    (await send('POST', '/api/Users/Current/ActivityPartyTransactions', { token, body: { ...sale, Code, PartyCode } }))
      .body;
  // Signs in as the given user, because notifications are read for the owner of the token.
  const newest = async (user: string) => {
    const { Data } = await get<PagedResult<Commessage>>('/api/Users/Current/Notifications', await signIn(user));
    return Data[0]?.Description;
  };
  // Not everybody can receive a sale: the request for `can` is refused, while the same one for
  // `kemal` succeeds.
  expect(await forward('can')).toMatchObject({ IsError: true });
  expect(await forward('kemal')).toMatchObject({ IsError: false });
  expect(await newest('kemal')).toContain('Ayşe Yılmaz');
  expect(await newest('selin')).not.toContain('Ayşe Yılmaz');
});
