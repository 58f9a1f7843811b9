import type { QuestionMedia } from '#/data/records';
import { both } from '../../world/texts';

export interface QuestionPlan {
  id: number;
  kind: string;
  text: string;
  options: string[];
  /** positions of the right options; null: nothing to grade */
  right: number[] | null;
  isMultiple?: boolean;
  optionType?: string;
  /** seconds; 0: the form's clock applies */
  duration: number;
  media?: QuestionMedia;
  optionCount?: number;
}

export type Ask = Omit<QuestionPlan, 'id' | 'duration'> & { duration?: number };

const choice = (text: string, options: string[], right: number): Ask => ({
  kind: 'SCHO',
  text,
  options,
  right: [right],
});

export const bank: Ask[] = [
  choice(
    both('Orion 12 kaç megapiksel kameraya sahiptir?', 'How many megapixels does the camera of the Orion 12 have?'),
    ['12', '48', '64', '108'],
    1,
  ),
  choice(
    both('Orion 12 kutusundan hangi kablo çıkar?', 'Which cable comes with the Orion 12?'),
    ['USB-A', 'USB-C', 'Micro USB', 'Mini USB'],
    1,
  ),
  choice(
    both('İade süresi kaç gündür?', 'How many days do customers have to return a phone?'),
    ['7', '14', '21', '30'],
    1,
  ),
  choice(
    both('Ekran koruyucu takarken önce ne yapılır?', 'What comes first when you fit a screen protector?'),
    [
      both('Ekran silinir', 'Cleaning the screen'),
      both('Dua edilir', 'Saying a prayer'),
      both('Müdür çağrılır', 'Calling the manager'),
      both('Çay içilir', 'Having a cup of tea'),
    ],
    0,
  ),
  choice(
    both('Hangisi bir mobil işletim sistemi değildir?', 'Which of these is not a mobile operating system?'),
    ['Android', 'iOS', 'Linux Mint', 'KaiOS'],
    2,
  ),
  choice(
    both("Türkiye'nin en uzun nehri hangisidir?", 'Which is the longest river in Türkiye?'),
    ['Kızılırmak', 'Fırat', 'Sakarya', 'Dicle'],
    0,
  ),
  choice(
    both('Cumhuriyet hangi yıl ilan edildi?', 'In which year was the Turkish Republic proclaimed?'),
    ['1919', '1920', '1923', '1938'],
    2,
  ),
  choice(
    both('Van Gölü hangi bölgededir?', 'In which region does Lake Van lie?'),
    [both('Ege', 'Aegean'), 'Marmara', both('Karadeniz', 'Black Sea'), both('Doğu Anadolu', 'Eastern Anatolia')],
    3,
  ),
  choice(
    both("Ay'a ilk ayak basan kimdir?", 'Who was the first to walk on the Moon?'),
    ['Neil Armstrong', 'Yuri Gagarin', 'Buzz Aldrin', 'Alan Shepard'],
    0,
  ),
  choice(
    both('Suyun kimyasal formülü nedir?', 'What is the chemical formula of water?'),
    ['CO2', 'H2O', 'NaCl', 'O2'],
    1,
  ),
  {
    ...choice(
      both('Bu resimde hangi ürün var?', 'Which product is in this picture?'),
      [both('Telefon', 'Phone'), both('Saat', 'Watch'), 'Tablet', both('Kulaklık', 'Headphones')],
      1,
    ),
    media: { MediaType: 'IMG', MediaUrl: '/pictures/rewards/watch.svg' },
  },
  {
    kind: 'SCHO',
    text: both('Hangileri aksesuardır?', 'Which of these are accessories?'),
    options: [both('Kılıf', 'Case'), both('Şarj aleti', 'Charger'), both('Telefon', 'Phone'), 'Tablet'],
    right: [0, 1],
    isMultiple: true,
  },
];

/** One of each kind that can be answered rightly or wrongly. */
export const senses: Ask[] = [
  {
    ...choice(
      both('Bu melodi nasıl ilerliyor?', 'Which way does this tune go?'),
      [both('Yükseliyor', 'It rises'), both('Alçalıyor', 'It falls')],
      0,
    ),
    optionType: 'PLR',
    media: { MediaType: 'AUD', MediaUrl: '/api/Download/tune.wav' },
  },
  {
    ...choice(
      both('Videodaki top hangi yöne gidiyor?', 'Which way does the ball in the video go?'),
      [both('Sola', 'To the left'), both('Sağa', 'To the right'), both('Yerinde duruyor', 'It stands still')],
      1,
    ),
    media: { MediaType: 'VID', MediaUrl: '/api/Media/ball.mp4' },
  },
  {
    kind: 'RANK',
    text: both(
      'Gezegenleri Güneş’e yakınlığına göre sırala.',
      'Put the planets in order, the nearest to the Sun first.',
    ),
    options: ['Mars', both('Merkür', 'Mercury'), both('Dünya', 'Earth'), both('Venüs', 'Venus')],
    right: [1, 3, 2, 0],
  },
  {
    kind: 'SCHO',
    text: both(
      'Bir müşteri, satın aldığı ürünü kutusu açılmış olarak on gün sonra mağazaya getirip geri vermek isterse hangi ' +
        'adımları izlersin?',
      'A customer brings back a product after ten days, and its box has been opened. Which steps do you take?',
    ),
    options: [
      both(
        'Ürünün bütün parçalarının ve faturasının tam olduğunu müşteriyle birlikte kontrol ederim',
        'Together with the customer I check that all parts and the invoice are there',
      ),
      both('Ürünü kontrol etmeden hemen rafa koyarım', 'I put the product back on the shelf at once'),
      both(
        'İade süresinin dolmadığını sistemden doğrular, iadeyi başlatırım',
        'I make sure that the time for returns is not over, and begin the return',
      ),
      both('Müşteriyi başka bir mağazaya yönlendiririm', 'I send the customer to another shop'),
    ],
    right: [0, 2],
    isMultiple: true,
  },
];

export const survey: Ask[] = [
  {
    kind: 'INFO',
    text: both(
      'Bu anket iki dakika sürer. Yanıtların gizlidir.',
      'This survey takes two minutes. Your answers are confidential.',
    ),
    options: [],
    right: null,
  },
  {
    kind: 'SCHO',
    text: both('Ekibinle çalışmaktan memnun musun?', 'Do you like working with your team?'),
    options: [both('Evet', 'Yes'), both('Hayır', 'No')],
    right: null,
    optionType: 'PLR',
  },
  {
    kind: 'RATE',
    text: both('Mağaza düzenine kaç yıldız verirsin?', "How many stars do you give the shop's layout?"),
    options: ['1', '2', '3', '4', '5'],
    right: null,
    optionType: 'STR',
    optionCount: 5,
  },
  {
    kind: 'SNPS',
    text: both('Bizi bir arkadaşına önerir misin?', 'Would you recommend us to a friend?'),
    options: Array.from({ length: 10 }, (_, i) => String(i + 1)),
    right: null,
    optionCount: 10,
  },
  {
    kind: 'RANK',
    text: both('Senin için önem sırası nedir?', 'What matters most to you?'),
    options: [both('Ücret', 'Pay'), both('Ekip', 'Team'), both('Gelişim', 'Development'), both('Yakınlık', 'Distance')],
    right: null,
  },
  {
    kind: 'FTXT',
    text: both('Eklemek istediğin bir şey var mı?', 'Is there anything you would like to add?'),
    options: [],
    right: null,
  },
];
