import type { MessagePicture } from '../../drawings/subjects/messages';
import { day } from '../../world/clock';
import { nameOf } from '../../world/people';
import { localized } from '../../world/texts';
import { productText } from '../../world/productText';
import { featureState } from '../../world/World';
import type { Message, MessageKind } from './messages';

type Words = [turkish: string, english: string];

const news: [subject: MessagePicture, name: string, text: string][] = [
  [
    'shop',
    localized('Yeni mağazamız açıldı', 'Our new shop is open'),
    localized(
      'Samsun mağazamız <b>ilk gününde</b> 400 müşteri ağırladı.',
      'Samsun welcomed 400 customers <b>on its first day</b>.',
    ),
  ],
  [
    'team',
    localized('Ayın ekibi Kuzey', 'Team of the month: North'),
    localized(
      'Geçen ay <i>en çok satan</i> ekip Kuzey oldu. Tebrikler!',
      'Nobody <i>sold more</i> last month than North. Well done!',
    ),
  ],
  [
    'training',
    localized('Eğitim haftası başlıyor', 'The training week begins'),
    localized(
      'Ürün eğitimlerine bu hafta kayıt olabilirsin.',
      'You can sign up for product training courses this week.',
    ),
  ],
  [
    'greenAward',
    localized('Sürdürülebilirlik ödülü', 'An award for sustainability'),
    localized('Plastik poşetsiz mağazalarımız ödül aldı.', 'Our shops without plastic bags have won an award.'),
  ],
  [
    'shelves',
    localized('Yeni ürünler raflarda', 'New on our shelves'),
    localized('Orion 12 bugün satışa çıktı.', 'The Orion 12 is on sale from today.'),
  ],
  [
    'donation',
    localized('Gönüllü kan bağışı', 'Blood donation'),
    localized('Cuma günü merkez ofiste buluşuyoruz.', 'We meet at the main office on Friday.'),
  ],
];

/** News that aren't announced as well. */
const smallNews: [subject: MessagePicture, ...text: Words][] = [
  [
    'survey',
    'Menüyü siz seçtiniz: <b>mantı</b> artık her çarşamba.',
    'You voted on the menu: <b>mantı</b> every Wednesday!',
  ],
  [
    'training',
    'Dil kursu başlıyor. İlk ders: “Size nasıl yardımcı olabilirim?”',
    'The English course begins. Lesson one: “How can I help you?”',
  ],
  [
    'smiles',
    'Müşteriler en çok <i>güler yüzü</i> yazmış. Ellerinize sağlık!',
    'What customers mention most: <i>your smiles</i>. Thank you!',
  ],
  [
    'levels',
    'Dağ yürüyüşünde 14 kişi zirvedeydi. Börekler yolda bitti.',
    '14 of us reached the summit on Sunday. The sandwiches did not.',
  ],
  [
    'idea',
    'Ayın fikri depodan: renkli raf etiketleri. Her mağazaya geliyor.',
    'Idea of the month, from the stockroom: coloured shelf labels. Coming to every shop.',
  ],
  [
    'cup',
    'Bursa mağazamız müşteri memnuniyetinde birinci oldu.',
    'Our Bursa shop came first in customer satisfaction.',
  ],
  [
    'compass',
    'Yeni gelenler için “ilk hafta” rehberi hazır. Eskiler de bayıldı.',
    'The “first week” guide is ready. Old hands love it, too.',
  ],
  [
    'team',
    'Ekip koşusunda 42 kişiydik. Sonuncumuz en çok alkışı aldı.',
    'There were 42 of us at the team run. The last one got the loudest cheer.',
  ],
  [
    'donation',
    'Bağışladığınız 120 telefon köy okullarına ulaştı.',
    'The 120 phones that you donated have reached village schools.',
  ],
  [
    'quiz',
    'Cuma yarışmasında rekor katılım: soruların yarısını yine depo bildi.',
    'A record turnout at the Friday quiz. Half the answers came from the stockroom. Again.',
  ],
  [
    'signpost',
    'Antalya mağazamız taşındı. Yeni adres denize iki dakika daha yakın.',
    'Our Antalya shop has moved. It is now two minutes closer to the sea.',
  ],
  [
    'greenAward',
    'Eski kutulardan kuş evi yaptık. İlk kiracılar yerleşti.',
    'We turned old boxes into birdhouses. The first tenants have moved in.',
  ],
];

/** Written as web editors do, with blank lines and a picture. */
const picnic = `<p><strong>${localized('Cumartesi pikniğe gidiyoruz!', 'Picnic on Saturday!')}</strong></p>
<p>&nbsp;</p>
<p>${localized('Otobüs', 'The bus leaves at')} <span style="text-decoration: underline;">10.00</span>${localized(
  "'da merkez ofisten kalkıyor. Aileler de davetli.",
  ' from the main office. Families are welcome.',
)}</p>
<p><img src="/pictures/news/signpost.svg" alt="" width="600" height="600" /></p>
<p>&nbsp;</p>
<p style="text-align: center;">${localized('Yağmur yağarsa bowlinge gideriz.', 'If it rains, we go bowling.')}<br />
${localized('Görüşmek üzere!', 'See you there!')}</p>
<p>&nbsp;</p>`;

/** News about colleagues. Each begins with a name. */
const milestones: [Words, ...Words[]] = [
  ['bugün aramızdaki birinci yılını kutluyor.', 'has been with us for a year today.'],
  ['ürün uzmanı sertifikasını aldı. Tebrikler!', 'is now a certified product expert. Congratulations!'],
  ['yeni evli! Mutluluklar dileriz.', 'has just got married. All the best!'],
  [
    'bu ay üç arkadaşına vardiyasını verdi. Kahveler bizden.',
    'covered three shifts for colleagues this month. Coffee is on us.',
  ],
  [
    'beşinci yılını doldurdu. İlk satışını hâlâ hatırlıyor.',
    'has been here for five years, and still remembers that first sale.',
  ],
  [
    'ilk maratonunu bitirdi. Bugün merdivenlerde yardım edelim.',
    'has finished a first marathon. Please help with the stairs today.',
  ],
  ['bugün doğum gününü kutluyor. Pasta saat üçte mutfakta.', 'has a birthday today. Cake in the kitchen at three.'],
  ['bininci telefonunu sattı. Alkış!', 'has sold phone number 1,000. Take a bow!'],
  ['vapurda unutulan telefonun sahibini buldu.', 'has found the owner of a phone left on the ferry.'],
];

/** A picture, and the two lines of text beside it. */
const mottos: [subject: MessagePicture, ...text: Words][] = [
  ['team', 'Birlikte_daha güçlüyüz', 'Stronger_together'],
  ['shop', 'Önce dinle,_sonra öner', 'Listen first,_then suggest'],
  ['training', 'Her gün_yeni bir bilgi', 'Something new_every day'],
  ['levels', 'Küçük adımlar,_büyük hedefler', 'Small steps,_big goals'],
  ['smiles', 'Güler yüz_bulaşıcıdır', 'A smile_is catching'],
];

const personalNews = [
  localized(
    '<p>Ekibinle <b>üç hafta üst üste</b> hedefi tutturdun.</p>',
    '<p>Three weeks on target <b>in a row</b>.</p>',
  ),
  localized(
    '<p>Aramıza katılalı bir yıl oldu. İyi ki varsın!</p>',
    "<p>One year with us. So glad you're on the team!</p>",
  ),
];

/** Only the first user gets those with a reference. */
const notifications: { name: Words; text: Words; reference?: string }[] = [
  {
    name: ['Hedefine az kaldı', 'Nearly there'],
    text: [
      'Aylık hedefine üç satış kaldı. Bugün senin günün olabilir!',
      'Three more sales to your monthly target. Today could be your day!',
    ],
    reference: 'mission',
  },
  {
    name: ['Günün sorusu hazır', "Today's question is ready"],
    text: ['Yarım dakikan var mı? Serini bozma.', 'Got half a minute? Keep your streak alive.'],
  },
  {
    name: ['Puan yüklendi', 'Points added'],
    text: ['Hesabına 50 puan eklendi.', '50 points have been added to your account.'],
    reference: 'score',
  },
  {
    name: ['Yeni test: Orion Ailesi', 'New quiz: The Orion Family'],
    text: [
      'Beş soru, bir kulaklık. Birinci olan takıyor.',
      'Five questions, one pair of headphones. The winner wears them.',
    ],
  },
  {
    name: ['Konser bileti markette', 'Concert tickets on the Market'],
    text: ['Yalnızca bir hafta. Ön sıralar erken kalkanların.', 'For one week only. The front rows go to early birds.'],
  },
  {
    name: ['Yemekhane Anketi', 'Canteen Survey'],
    text: ['Çorba mı, salata mı? Son söz sende.', 'Soup or salad? You have the last word.'],
  },
  {
    name: ['Takımlar Yarışıyor', 'Team Challenge'],
    text: ['Ekibin bir eğitim daha bitirdi. Sıra sende!', 'Your team has finished another training course. Your turn!'],
    reference: 'mission',
  },
  {
    name: ['Bilgi Yolculuğu açıldı', 'The Journey of Knowledge is open'],
    text: ['On üç durak, üç rozet. Rahat ayakkabı giy.', 'Thirteen stations, three badges. Wear comfortable shoes.'],
  },
];

const tips = [
  [
    localized('Müşteriyi dinle', 'Listen'),
    localized(
      'İlk iki dakika <b>sadece dinle</b>; ihtiyaç kendini gösterir.',
      "Just <b>listen</b> for two minutes; the customer's need will become clear.",
    ),
  ],
  [
    localized('Aksesuarı unutma', "Don't forget accessories"),
    productText('Her telefonun yanında bir kılıf öner.', 'Offer a case with every phone.'),
  ],
  [
    localized('Teşekkür et', 'Say thank you'),
    localized('Alışveriş bitince adıyla teşekkür et.', 'Thank customers by their name.'),
  ],
  [
    localized('Rafı düzenle', 'Tidy the shelf'),
    localized('Düzenli raf %20 daha çok satar.', 'A tidy shelf sells 20% more.'),
  ],
] as const;

const points = localized('Puanlar', 'Points');
const missions = localized('Görevler', 'Missions');
const questions = [
  [
    points,
    localized('Puanlarım ne zaman yüklenir?', 'When do I get my points?'),
    localized(
      'Onaylanan satışların puanı <b>aynı gün</b> yüklenir.',
      'On <b>the same day</b> that a sale is approved.',
    ),
  ],
  [
    points,
    localized('Puanımı nerede harcarım?', 'Where can I spend my points?'),
    // Some web editors write every space as `&nbsp;`, and bullets as a numbered list.
    localized(
      '<p>Market&nbsp;sayfasında&nbsp;istediğin&nbsp;zaman&nbsp;harcayabilirsin.&nbsp;Örneğin:</p><p><br></p>' +
        '<ol><li data-list="bullet">Hediye&nbsp;çekleri</li><li data-list="bullet">Konser&nbsp;biletleri</li></ol>',
      '<p>On&nbsp;the&nbsp;Market&nbsp;page,&nbsp;whenever&nbsp;you&nbsp;like.&nbsp;For&nbsp;example,&nbsp;on:</p>' +
        '<p><br></p><ol><li data-list="bullet">Vouchers</li><li data-list="bullet">Concert&nbsp;tickets</li></ol>',
    ),
  ],
  [
    missions,
    localized('Görevim neden onay bekliyor?', 'Why is my mission awaiting approval?'),
    localized('Biten görevler yöneticin onaylayınca kapanır.', 'A finished mission closes once your manager approves.'),
  ],
  [
    missions,
    localized('Sıralama nasıl hesaplanır?', 'How does the ranking work?'),
    localized(
      'Toplam değere göre; eşitlikte aynı sırayı paylaşırsınız.',
      'By the total; people with equal totals share a place.',
    ),
  ],
  [
    localized('Hesap', 'Account'),
    localized('Şifremi unuttum.', 'I forgot my password.'),
    localized(
      'Giriş sayfasındaki bağlantıdan yenileyebilirsin.',
      'The link on the sign-in page lets you choose a new one.',
    ),
  ],
] as const;

const documents = [
  [localized('Satış', 'Sales'), localized('Kampanya Rehberi', 'Campaign Guide')],
  [localized('Satış', 'Sales'), localized('Fiyat Listesi', 'Price List')],
  [localized('İnsan Kaynakları', 'Human Resources'), localized('Yan Haklar', 'Benefits')],
] as const;

const paragraph = (text: string) => `<p>${text}</p>`;

export const messagesOf = featureState(({ people, openedAt }): Message[] => {
  const messages: Message[] = [];
  const add = (kind: MessageKind, daysAgo: number, more: Omit<Message, 'id' | 'kind' | 'time' | 'status'>) =>
    messages.push({ id: messages.length + 1, kind, time: openedAt - daysAgo * day, status: 'PUB', ...more });
  const picture = (name: string) => ({ media: `/pictures/${name}.svg`, mediaType: 'IMG' });

  // Alternate between general news and news about colleagues.
  const ownNews = [...news, ...smallNews.map(([subject, ...text]) => [subject, '', localized(...text)] as const)];
  for (const [i, [subject, name, text]] of ownNews.entries()) {
    const author = people.all[[2, 1, 7, 12][i % 4] ?? 2];
    add('news', i * 3.4 + 0.1, {
      name,
      text: paragraph(text),
      authorUId: author?.uid,
      ...(i % 3 ? {} : picture(`news/${subject}`)),
    });
    const colleague = people.all[10 + i];
    const milestone = localized(...(milestones[i % milestones.length] ?? milestones[0]));
    add('news', i * 3.4 + 1.8, {
      name: '',
      text: paragraph(`<b>${colleague ? nameOf(colleague) : ''}</b> ${milestone}`),
      authorUId: people.all[30 + i]?.uid,
    });
  }
  add('news', 1, { name: '', text: picnic, authorUId: people.all[7]?.uid });
  for (const [i, { name, text, reference }] of notifications.entries()) {
    const link = reference === 'mission' ? 'brellium://main/missions' : undefined;
    const uid = reference && people.all[0]?.uid;
    add('notification', i * 0.9 + 0.05, { name: localized(...name), text: localized(...text), reference, link, uid });
  }
  for (const [i, [name, text]] of tips.entries()) add('tip', i * 3, { name, text: paragraph(text) });
  for (const [i, [subject, turkish, english]] of mottos.entries()) {
    const words = localized(encodeURIComponent(turkish), encodeURIComponent(english));
    const name = localized(turkish, english).replaceAll('_', ' ');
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
  for (const [i, [tag, name, text]] of questions.entries()) add('faq', i, { tag, name, text });
  for (const [i, [tag, name]] of documents.entries()) {
    add('document', i, { tag, name, text: '', media: `belge-${i + 1}.pdf`, mediaType: 'PDF' });
  }
  for (const [i, text] of personalNews.entries()) {
    add('news', i * 6 + 1, { name: '', text, uid: people.all[0]?.uid, authorUId: people.all[1]?.uid });
  }
  return messages;
});
