import { day, minute } from '../../world/clock';
import { localized } from '../../world/texts';
import type { World } from '../../world/World';
import { addPost, topicsOf, type TopicPlan } from '../topics/topics';

const category = (CategoryId: number, Name: string, Ordinal: number, ParentCategoryId: number | null = null) => ({
  CategoryId,
  Name,
  ParentCategoryId,
  Ordinal,
  kind: 'TKT' as const,
});
const missingPoints = localized('Puanlarım eksik', 'Points are missing');

export function openTickets(world: World): void {
  const now = world.openedAt;
  const { categories, topics } = topicsOf(world);
  const add = (id: number, categoryId: number, name: string, status: string, daysAgo: number) =>
    topics.push({ id, kind: 'TKT', categoryId, name, text: '', uid: 'u1', status, begin: now - daysAgo * day });

  categories.push(
    category(61, localized('Öneri', 'Suggestion'), 1),
    category(62, localized('Sorun', 'Problem'), 2),
    category(63, missingPoints, 1, 62),
    category(64, localized('Uygulama çalışmıyor', "The app isn't working"), 2, 62),
  );
  add(1, 63, missingPoints, 'ANS', 2);
  add(2, 61, localized('Yeni görev önerisi', 'An idea for a mission'), 'CMP', 20);
  addPost(world, {
    topicId: 1,
    uid: 'u1',
    text: localized('Dünkü satışın puanı görünmüyor.', "The points for yesterday's sale are missing."),
    time: now - 2 * day,
  });
  addPost(world, {
    topicId: 1,
    uid: null,
    text: localized('Merhaba Ayşe, puanların bugün yüklenecek.', 'Hi Ayşe, your points will be there today.'),
    time: now - day,
  });
  addPost(world, {
    topicId: 2,
    uid: 'u1',
    text: localized('Ekip koşusu için görev açalım mı?', 'How about a mission for the team run?'),
    time: now - 20 * day,
  });
}

/** Adds a message from support to the ticket. */
export function answerWith(world: World, ticket: TopicPlan, text: string, time = world.clock.now()): void {
  ticket.status = 'ANS';
  addPost(world, { topicId: ticket.id, uid: null, text, time });
}

const answerAfterMs = 2 * minute;
const answer = localized(
  'Mesajını aldık, en kısa sürede ilgileneceğiz.',
  "We've received your message and will look into it soon.",
);

/** Answers tickets that have waited long enough. */
export function answerTickets(world: World): void {
  const { topics, posts } = topicsOf(world);
  for (const ticket of topics) {
    if (ticket.kind !== 'TKT' || ticket.status !== 'PUB') continue;
    const last = Math.max(...posts.filter((post) => post.topicId === ticket.id).map((post) => post.time));
    const due = last + answerAfterMs;
    if (!Number.isFinite(due) || world.clock.now() < due) continue;
    answerWith(world, ticket, answer, due);
  }
}
