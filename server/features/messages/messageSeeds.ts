import { day } from '../../world/clock';
import { both } from '../../world/texts';
import { part } from '../../world/World';
import type { Message, MessageKind } from './messages';

const news = [
  [
    'shop',
    both('Yeni mağazamız açıldı', 'Our new shop is open'),
    both(
      'Trabzon mağazamız <b>ilk gününde</b> 400 müşteri ağırladı.',
      'Trabzon welcomed 400 customers <b>on its first day</b>.',
    ),
  ],
  [
    'team',
    both('Ayın ekibi Kuzey', 'Team of the month: North'),
    both(
      'Kuzey ekibi hedefini <i>%130</i> ile aştı. Tebrikler!',
      'North reached <i>130%</i> of its target. Well done!',
    ),
  ],
  [
    'books',
    both('Eğitim haftası başlıyor', 'The training week begins'),
    both('Ürün eğitimlerine bu hafta kayıt olabilirsin.', 'You can sign up for product training courses this week.'),
  ],
  [
    'greenAward',
    both('Sürdürülebilirlik ödülü', 'An award for sustainability'),
    both('Plastik poşetsiz mağazalarımız ödül aldı.', 'Our shops without plastic bags have won an award.'),
  ],
  [
    'products',
    both('Yeni ürünler raflarda', 'New on our shelves'),
    both('Orion 12 bugün satışa çıktı.', 'The Orion 12 is on sale from today.'),
  ],
  [
    'donation',
    both('Gönüllü kan bağışı', 'Blood donation'),
    both('Cuma günü merkez ofiste buluşuyoruz.', 'We meet at the main office on Friday.'),
  ],
] as const;

/** What is drawn, and the two lines beside it. */
const mottos = [
  ['team', 'Birlikte_daha güçlüyüz', 'Stronger_together'],
  ['shop', 'Önce dinle,_sonra öner', 'Listen first,_then suggest'],
  ['books', 'Her gün_yeni bir bilgi', 'Something new_every day'],
  ['summit', 'Küçük adımlar,_büyük hedefler', 'Small steps,_big goals'],
  ['faces', 'Güler yüz_bulaşıcıdır', 'A smile_is catching'],
] as const;

const personalNews = [
  both('<p>Ekibinle <b>üç hafta üst üste</b> hedefi tutturdun.</p>', '<p>Three weeks on target <b>in a row</b>.</p>'),
  both('<p>Aramıza katılalı bir yıl oldu. İyi ki varsın!</p>', '<p>One year with us. We are glad to have you!</p>'),
];

const notifications = [
  {
    name: both('Hedefine az kaldı', 'Nearly there'),
    text: both(
      'Telefon Yarışı görevinde ilk 5 için 3 satış yeter.',
      'Three more sales bring you into the top 5 of the Phone Race.',
    ),
    reference: 'mission',
  },
  {
    name: both('Yeni rozet', 'A new badge'),
    text: both('Güler Yüz rozetini kazandın.', "You've earned the Bright Smile badge."),
  },
  {
    name: both('Puan yüklendi', 'Points for you'),
    text: both('Hesabına 50 puan eklendi.', '50 points have been added to your account.'),
    reference: 'score',
  },
] as const;

const tips = [
  [
    both('Müşteriyi dinle', 'Listen'),
    both(
      'İlk iki dakika <b>sadece dinle</b>; ihtiyaç kendini gösterir.',
      "Just <b>listen</b> for two minutes; the customer's need will become clear.",
    ),
  ],
  [
    both('Aksesuarı unutma', "Don't forget accessories"),
    both('Her telefonun yanında bir kılıf öner.', 'Offer a case with every phone.'),
  ],
  [
    both('Teşekkür et', 'Say thank you'),
    both('Alışveriş bitince adıyla teşekkür et.', 'Thank customers by their name.'),
  ],
  [both('Rafı düzenle', 'Tidy the shelf'), both('Düzenli raf %20 daha çok satar.', 'A tidy shelf sells 20% more.')],
] as const;

const points = both('Puanlar', 'Points');
const missions = both('Görevler', 'Missions');
const questions = [
  [
    points,
    both('Puanlarım ne zaman yüklenir?', 'When do I get my points?'),
    both('Onaylanan satışların puanı <b>aynı gün</b> yüklenir.', 'On <b>the same day</b> that a sale is approved.'),
  ],
  [
    points,
    both('Puanımı nerede harcarım?', 'Where can I spend my points?'),
    both('Market sayfasında.', 'On the Market page.'),
  ],
  [
    missions,
    both('Görevim neden onay bekliyor?', 'Why is my mission awaiting approval?'),
    both('Biten görevler yöneticin onaylayınca kapanır.', 'A finished mission closes once your manager approves.'),
  ],
  [
    missions,
    both('Sıralama nasıl hesaplanır?', 'How does the ranking work?'),
    both(
      'Toplam değere göre; eşitlikte aynı sırayı paylaşırsınız.',
      'By the total; people with equal totals share a place.',
    ),
  ],
  [
    both('Hesap', 'Account'),
    both('Şifremi unuttum.', 'I forgot my password.'),
    both('Giriş sayfasındaki bağlantıdan yenileyebilirsin.', 'The link on the sign-in page lets you choose a new one.'),
  ],
] as const;

const documents = [
  [both('Satış', 'Sales'), both('Kampanya Rehberi', 'Campaign Guide')],
  [both('Satış', 'Sales'), both('Fiyat Listesi', 'Price List')],
  [both('İnsan Kaynakları', 'Human Resources'), both('Yan Haklar', 'Benefits')],
] as const;

const paragraph = (text: string) => `<p>${text}</p>`;

export const messagesOf = part(({ people, openedAt }): Message[] => {
  const messages: Message[] = [];
  const add = (kind: MessageKind, daysAgo: number, more: Omit<Message, 'id' | 'kind' | 'time' | 'status'>) =>
    messages.push({ id: messages.length + 1, kind, time: openedAt - daysAgo * day, status: 'PUB', ...more });
  const picture = (name: string) => ({ media: `/pictures/${name}.svg`, mediaType: 'IMG' });

  for (let i = 0; i < 36; i++) {
    const [subject, name, text] = news[i % news.length] ?? news[0];
    const authorUId = people.all[(i * 5) % 20]?.uid;
    add('news', i * 1.7 + 0.1, {
      name,
      text: paragraph(text),
      authorUId,
      ...(i % 3 ? {} : picture(`news/${subject}`)),
    });
  }
  for (let i = 0; i < 30; i++)
    add('notification', i * 0.9 + 0.05, notifications[i % notifications.length] ?? notifications[0]);
  for (const [i, [name, text]] of tips.entries()) add('tip', i * 3, { name, text: paragraph(text) });
  for (const [i, [subject, turkish, english]] of mottos.entries()) {
    const words = both(encodeURIComponent(turkish), encodeURIComponent(english));
    const name = both(turkish, english).replaceAll('_', ' ');
    add('motto', i, { name, text: '', ...picture(`mottos/${subject}_${words}`) });
  }
  for (const [i, [subject, name, text]] of news.entries()) {
    add('announcement', i / 3, {
      name,
      text: paragraph(text),
      ...(i === 1 ? { media: '/pictures/videos/story.mp4', mediaType: 'VID' } : picture(`stories/${subject}`)),
      link: i === 2 ? 'brellium://main/missions' : undefined,
      end: openedAt + (20 - i) * day,
      authorUId: people.all[i * 3 + 1]?.uid,
    });
  }
  for (const [i, [tag, name, text]] of questions.entries()) add('faq', i, { tag, name, text: paragraph(text) });
  for (const [i, [tag, name]] of documents.entries())
    add('document', i, { tag, name, text: '', media: `belge-${i + 1}.pdf`, mediaType: 'PDF' });
  for (const [i, text] of personalNews.entries())
    add('news', i * 6 + 1, { name: '', text, uid: people.all[0]?.uid, authorUId: people.all[1]?.uid });
  return messages;
});
