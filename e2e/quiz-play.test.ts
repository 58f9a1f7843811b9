import { expect, test } from 'vitest';
import type { Form } from '#/data/records';
import { usePhones } from './harness';
import type { Phone } from './Phone';

const openPhone = usePhones();

// One question after the other, 30 seconds each; all at once, three minutes for them; a survey.
const orion = { FormId: 3001, FormUType: 'QUIZ' };
const weekly = { FormId: 3003, FormUType: 'QUIZ' };
const survey = { FormId: 3032, FormUType: 'SRVY' };

async function start(form: Pick<Form, 'FormId' | 'FormUType'>) {
  const phone = await openPhone();
  await phone.control('reset');
  await phone.startAs('ayse');
  await phone.control('join', { user: 'ayse', form: Number(form.FormId) });
  await phone.open('Quiz', { formDetail: form });
  return phone;
}

/** How the server sees the run. */
async function standing(phone: Phone, { FormId }: Pick<Form, 'FormId'>) {
  return phone.control('run', { user: 'ayse', form: Number(FormId) });
}

/** Counts the answers that leave the phone. */
function watchAnswers(phone: Phone) {
  const sent: unknown[] = [];
  phone.page.on('request', (request) => {
    if (request.method() === 'POST' && request.url().endsWith('/Answer')) sent.push(request.postDataJSON());
  });
  return sent;
}

test('An option that is pressed three times is one answer, and lifelines help with the next question', async () => {
  const phone = await start(orion);
  const sent = watchAnswers(phone);
  await phone.see('00 : 29');
  await phone.control('wait', { path: '/Answer', ms: 500 });
  await phone.find('48').evaluate((option) => [1, 2, 3].forEach(() => (option as HTMLElement).click()));
  await phone.see('Puan: 10', 'USB-C');
  expect(sent).toHaveLength(1);

  await phone.press('lifeline_FFC');
  await phone.seeNoMore('USB-A');
  await phone.press('Mini USB');
  await phone.press('lifeline_DCA');
  // The question waits for the second answer.
  await phone.press('USB-C');
  await phone.see('Puan: 20', '14');
  expect(await standing(phone, orion)).toMatchObject({ AnswerCount: 2, CorrectAnswer: 2 });
});

test('An answer whose reply is lost counts once, and the quiz goes on', async () => {
  const phone = await start(orion);
  phone.expectComplaint(/ERR_FAILED/);
  await phone.page.route(
    '**/Answer',
    async (route) => {
      await route.fetch();
      await route.abort();
    },
    { times: 1 },
  );
  await phone.press('48');
  await phone.see(/^Beklenmedik bir durum oluştu/);
  await phone.press('KAPAT');
  await phone.press('48');
  await phone.see('Puan: 10', 'USB-C');
  expect(await standing(phone, orion)).toMatchObject({ AnswerCount: 1, CorrectAnswer: 1 });
});

test('The clock does not interrupt an answer that is under way, and ends a question that has none', async () => {
  const phone = await start(orion);
  await phone.see('48');
  await phone.holdTime();
  await phone.control('wait', { path: '/Answer', ms: 2500 });
  await phone.find('48').click();
  await phone.page.clock.runFor(40_000);
  expect(await phone.find(/süre dolmuştur/).count()).toBe(0);
  await phone.page.clock.resume();
  // This phone is ahead of the server now, so the next question has run out before it is read.
  await phone.see('USB-C');
  await phone.press('Sonraki Soru');
  await phone.see('14');
  expect(await standing(phone, orion)).toMatchObject({ AnswerCount: 2, CorrectAnswer: 1 });
});

test('A survey that was left goes on with the answers given so far', async () => {
  const phone = await start(survey);
  await phone.press('send_answer');
  await phone.press('Evet');
  await phone.see('Mağaza düzenine kaç yıldız verirsin?');
  const stars = phone.page.getByRole('slider').last();
  const box = await stars.boundingBox();
  await stars.click({ position: { x: (box?.width ?? 0) * 0.7, y: 20 } });
  await phone.press('send_answer');
  await phone.see('Bizi bir arkadaşına önerir misin?');
  await phone.press('header_back');
  await phone.open('Quiz', { formDetail: survey });
  await phone.press('send_answer');
  // What was answered by a press is not asked again, the stars stand where they were.
  await phone.see('Mağaza düzenine kaç yıldız verirsin?', '4');
  for (const question of ['Bizi bir arkadaşına önerir misin?', 'Senin için önem sırası nedir?', /^Eklemek istediğin/]) {
    await phone.press('send_answer');
    await phone.see(question);
  }
  await phone.type('Cevapla', 'Her şey güzel');
  await phone.press('send_answer');
  await phone.see('ANKET TAMAMLANDI!');
  expect(await standing(phone, survey)).toMatchObject({ AnswerCount: 6, Status: 'CMP' });
});

test('The end of a quiz is confirmed before it is celebrated, also at the second attempt', async () => {
  const phone = await start(weekly);
  phone.expectComplaint(/500/);
  await phone.control('fail', { path: '/Complete' });
  for (const option of ['48', 'USB-C', '14', 'Ekran silinir', 'Linux Mint']) await phone.press(option);
  await phone.press('TEKRAR DENE');
  await phone.see('TEST TAMAMLANDI!');
  expect(await standing(phone, weekly)).toMatchObject({ AnswerCount: 5, CorrectAnswer: 5, Status: 'FIN' });
  await phone.press('SONUÇ');
  await phone.isAt('QuizLeaderboard');
});
