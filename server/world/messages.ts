import type { Commessage } from '#/data/records';
import type { World } from '.';
import { day, timeText } from './clock';
import { personParty, type People, type Person } from './people';

export const messageKinds = ['news', 'notification', 'tip', 'motto', 'announcement', 'faq', 'document'] as const;
export type MessageKind = (typeof messageKinds)[number];

export interface Message {
  id: number;
  kind: MessageKind;
  /** Only this person gets it. */
  uid?: string;
  name: string;
  text: string;
  media?: string;
  mediaType?: string;
  link?: string;
  time: number;
  end?: number;
  authorUId?: string;
  tag?: string;
  reference?: string;
  status: string;
}

const news = [
  ['Yeni mağazamız açıldı', 'Trabzon mağazamız <b>ilk gününde</b> 400 müşteri ağırladı.'],
  ['Ayın ekibi Kuzey', 'Kuzey ekibi hedefini <i>%130</i> ile aştı. Tebrikler!'],
  ['Eğitim haftası başlıyor', 'Ürün eğitimlerine bu hafta kayıt olabilirsin.'],
  ['Sürdürülebilirlik ödülü', 'Plastik poşetsiz mağazalarımız ödül aldı.'],
  ['Yeni ürünler raflarda', 'Orion 12 bugün satışa çıktı.'],
  ['Gönüllü kan bağışı', 'Cuma günü merkez ofiste buluşuyoruz.'],
] as const;
const tips = [
  ['Müşteriyi dinle', 'İlk iki dakika <b>sadece dinle</b>; ihtiyaç kendini gösterir.'],
  ['Aksesuarı unutma', 'Her telefonun yanında bir kılıf öner.'],
  ['Teşekkür et', 'Alışveriş bitince adıyla teşekkür et.'],
  ['Rafı düzenle', 'Düzenli raf %20 daha çok satar.'],
] as const;
const questions = [
  ['Puanlar', 'Puanlarım ne zaman yüklenir?', 'Onaylanan satışların puanı <b>aynı gün</b> yüklenir.'],
  ['Puanlar', 'Puanımı nerede harcarım?', 'Market sayfasında.'],
  ['Görevler', 'Görevim neden onay bekliyor?', 'Biten görevler yöneticin onaylayınca kapanır.'],
  ['Görevler', 'Sıralama nasıl hesaplanır?', 'Toplam değere göre; eşitlikte aynı sırayı paylaşırsınız.'],
  ['Hesap', 'Şifremi unuttum.', 'Giriş sayfasındaki bağlantıdan yenileyebilirsin.'],
] as const;

export function createMessages(people: People, now: number): Message[] {
  const messages: Message[] = [];
  const add = (kind: MessageKind, days: number, more: Omit<Message, 'id' | 'kind' | 'time' | 'status'>) => {
    messages.push({ id: messages.length + 1, kind, time: now - days * day, status: 'PUB', ...more });
  };
  for (let i = 0; i < 36; i++) {
    const [name, text] = news[i % news.length] as (typeof news)[number];
    const media = i % 3 ? undefined : `/pictures/messages/news-${i}.svg`;
    add('news', i * 1.7 + 0.1, {
      name,
      text: `<p>${text}</p>`,
      media,
      mediaType: 'IMG',
      authorUId: people.all[(i * 5) % 20]?.uid,
    });
  }
  for (let i = 0; i < 30; i++) {
    const [name, text, reference] = [
      ['Hedefine az kaldı', 'Telefon Yarışı görevinde ilk 5 için 3 satış yeter.', 'mission'],
      ['Yeni rozet', 'Güler Yüz rozetini kazandın.', undefined],
      ['Puan yüklendi', 'Hesabına 50 puan eklendi.', 'score'],
    ][i % 3] as [string, string, string | undefined];
    add('notification', i * 0.9 + 0.05, { name, text, reference });
  }
  for (const [i, [name, text]] of tips.entries()) add('tip', i * 3, { name, text: `<p>${text}</p>` });
  for (let i = 0; i < 5; i++)
    add('motto', i, {
      name: `Motto ${i + 1}`,
      text: '',
      media: `/pictures/messages/motto-${i}.svg`,
      mediaType: 'IMG',
    });
  for (let i = 0; i < 6; i++) {
    const [name, text] = news[i] as (typeof news)[number];
    add('announcement', i / 3, {
      name,
      text: `<p>${text}</p>`,
      media: `/pictures/stories/story-${i}.svg`,
      mediaType: 'IMG',
      end: now + (20 - i) * day,
      authorUId: people.all[i * 3 + 1]?.uid,
    });
  }
  for (const [i, [tag, name, text]] of questions.entries())
    add('faq', i, { tag, name, text: `<p>${text}</p>` });
  for (const [i, [tag, name]] of [
    ['Satış', 'Kampanya Rehberi'],
    ['Satış', 'Fiyat Listesi'],
    ['İnsan Kaynakları', 'Yan Haklar'],
  ].entries()) {
    add('document', i, {
      tag,
      name: name as string,
      text: '',
      media: `belge-${i + 1}.pdf`,
      mediaType: 'PDF',
    });
  }
  return messages;
}

export function tell(world: World, message: Omit<Message, 'id' | 'time' | 'status'>): Message {
  const made = { id: world.messages.length + 1, time: world.clock.now(), status: 'PUB', ...message };
  world.messages.push(made);
  return made;
}

export function messageRecord(people: People, message: Message, base: string): Commessage {
  const author = people.byUId.get(message.authorUId ?? '');
  return {
    CommessageId: message.id,
    Name: message.name,
    Description: message.text,
    MediaUrl: address(message.media, base),
    MediaType: message.mediaType ?? '',
    ActionLink: message.link ?? null,
    BeginTime: timeText(message.time),
    EndTime: message.end ? timeText(message.end) : null,
    ReporterUser: author ? personParty(people, author) : null,
    ReporterUserUId: author?.uid,
    ReporterType: author ? 'USR' : 'SYS',
    ReferenceKey: message.reference ?? null,
    HashTag: message.tag,
    Status: message.status,
  };
}

/** Views take pictures of messages by whole addresses. */
export function address(media: string | undefined, base: string): string | null {
  if (!media) return null;
  if (media.endsWith('.pdf')) return `${base}/api/Download/${media}`;
  return media.startsWith('/') ? `${base}/mx${media}` : `${base}/mx/uploads/${encodeURIComponent(media)}`;
}

export function messagesFor(messages: Message[], person: Person, kind: MessageKind, now: number): Message[] {
  return messages
    .filter(
      (one) =>
        one.kind === kind && one.status === 'PUB' && (!one.uid || one.uid === person.uid) && one.time <= now,
    )
    .sort((a, b) => b.time - a.time);
}
