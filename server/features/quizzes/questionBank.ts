/*
 * Supplies the content of quizzes and surveys as plain data, with each text passed through
 * localized when the module loads. Entries carry no id yet, so they are templates that become a
 * QuestionPlan once an id and a duration are added. The code in play.ts then sends the question to
 * the app without its solution, and grades answers by comparing option ids built from the
 * positions in right. Reordering the options of an entry therefore means changing right as well.
 */
import type { QuestionMedia } from '#/data/records';
import { localized } from '../../world/texts';

/**
 * A question as a run uses it. When right is null, the grade of an answer is null too, even if the
 * answer came late: it earns no points and statistics leave it out.
 */
export interface QuestionPlan {
  /**
   * Keys the answers and time limits of a run, so two questions in one run must not share it:
   * answering one would also close the other. It also begins the option ids, so the second option
   * of question 7 is 7-2.
   */
  id: number;
  /**
   * Only RANK changes the grading: there the order of right is itself the solution. With the
   * options Mars, Mercury, Earth, Venus, the positions 1, 3, 2, 0 mean Mercury, Venus, Earth,
   * Mars. For other kinds both sides are sorted before they are compared.
   */
  kind: string;
  text: string;
  /**
   * Ids come from the positions in this full list, so they stay the same when a lifeline hides
   * some of the options. Empty for questions that offer nothing to choose.
   */
  options: string[];
  /** positions of the right options; null: nothing to grade */
  right: number[] | null;
  /**
   * Only tells the app that several options can be chosen; grading doesn't read it. An answer must
   * match the whole of right: with positions 0 and 1, choosing just the first option is wrong.
   */
  isMultiple?: boolean;
  optionType?: string;
  /** seconds; 0: the form's clock applies */
  duration: number;
  /**
   * The address in it is a path on this server. For sounds and videos it must match a route in
   * media.ts, since openQuestions only puts the base address in front.
   */
  media?: QuestionMedia;
  /**
   * Sent to the app in place of the number of options; without it, openQuestions counts the
   * options.
   */
  optionCount?: number;
}

/**
 * The duration is taken out and added again as optional, since an intersection with the required
 * field would keep it required.
 */
export type Ask = Omit<QuestionPlan, 'id' | 'duration'> & { duration?: number };

/**
 * Builds a question with a single right option, given as a position counted from 0. Callers spread
 * the result to add media or an option type.
 */
const choice = (text: string, options: string[], right: number): Ask => ({
  kind: 'SCHO',
  text,
  options,
  right: [right],
});

/**
 * The last number of each choice is the position of its right option, so 1 in the first question
 * stands for '48'.
 */
export const bank: Ask[] = [
  choice(
    localized(
      'Orion 12 kaç megapiksel kameraya sahiptir?',
      'How many megapixels does the camera of the Orion 12 have?',
    ),
    ['12', '48', '64', '108'],
    1,
  ),
  choice(
    localized('Orion 12 kutusundan hangi kablo çıkar?', 'Which cable comes with the Orion 12?'),
    ['USB-A', 'USB-C', 'Micro USB', 'Mini USB'],
    1,
  ),
  choice(
    localized('İade süresi kaç gündür?', 'How many days do customers have to return a phone?'),
    ['7', '14', '21', '30'],
    1,
  ),
  choice(
    localized('Ekran koruyucu takarken önce ne yapılır?', 'What comes first when you fit a screen protector?'),
    [
      localized('Ekran silinir', 'Cleaning the screen'),
      localized('Dua edilir', 'Saying a prayer'),
      localized('Müdür çağrılır', 'Calling the manager'),
      localized('Çay içilir', 'Having a cup of tea'),
    ],
    0,
  ),
  choice(
    localized('Hangisi bir mobil işletim sistemi değildir?', 'Which of these is not a mobile operating system?'),
    ['Android', 'iOS', 'Linux Mint', 'KaiOS'],
    2,
  ),
  choice(
    localized("Türkiye'nin en uzun nehri hangisidir?", 'Which is the longest river in Türkiye?'),
    ['Kızılırmak', 'Fırat', 'Sakarya', 'Dicle'],
    0,
  ),
  choice(
    localized('Cumhuriyet hangi yıl ilan edildi?', 'In which year was the Turkish Republic proclaimed?'),
    ['1919', '1920', '1923', '1938'],
    2,
  ),
  choice(
    localized('Van Gölü hangi bölgededir?', 'In which region does Lake Van lie?'),
    [
      localized('Ege', 'Aegean'),
      'Marmara',
      localized('Karadeniz', 'Black Sea'),
      localized('Doğu Anadolu', 'Eastern Anatolia'),
    ],
    3,
  ),
  choice(
    localized("Ay'a ilk ayak basan kimdir?", 'Who was the first to walk on the Moon?'),
    ['Neil Armstrong', 'Yuri Gagarin', 'Buzz Aldrin', 'Alan Shepard'],
    0,
  ),
  choice(
    localized('Suyun kimyasal formülü nedir?', 'What is the chemical formula of water?'),
    ['CO2', 'H2O', 'NaCl', 'O2'],
    1,
  ),
  {
    ...choice(
      localized('Bu resimde hangi ürün var?', 'Which product is in this picture?'),
      [localized('Telefon', 'Phone'), localized('Saat', 'Watch'), 'Tablet', localized('Kulaklık', 'Headphones')],
      1,
    ),
    media: { MediaType: 'IMG', MediaUrl: '/pictures/rewards/watch.svg' },
  },
  {
    kind: 'SCHO',
    text: localized('Hangileri aksesuardır?', 'Which of these are accessories?'),
    options: [localized('Kılıf', 'Case'), localized('Şarj aleti', 'Charger'), localized('Telefon', 'Phone'), 'Tablet'],
    right: [0, 1],
    isMultiple: true,
  },
];

/** One question of each kind that has a correct answer. */
export const senses: Ask[] = [
  {
    ...choice(
      localized('Bu melodi nasıl ilerliyor?', 'Which way does this tune go?'),
      [localized('Yükseliyor', 'It rises'), localized('Alçalıyor', 'It falls')],
      0,
    ),
    optionType: 'PLR',
    media: { MediaType: 'AUD', MediaUrl: '/api/Download/tune.wav' },
  },
  {
    ...choice(
      localized('Videodaki top hangi yöne gidiyor?', 'Which way does the ball in the video go?'),
      [
        localized('Sola', 'To the left'),
        localized('Sağa', 'To the right'),
        localized('Yerinde duruyor', 'It stands still'),
      ],
      1,
    ),
    media: { MediaType: 'VID', MediaUrl: '/api/Media/ball.mp4' },
  },
  {
    kind: 'RANK',
    text: localized(
      'Gezegenleri Güneş’e yakınlığına göre sırala.',
      'Put the planets in order, the nearest to the Sun first.',
    ),
    options: ['Mars', localized('Merkür', 'Mercury'), localized('Dünya', 'Earth'), localized('Venüs', 'Venus')],
    right: [1, 3, 2, 0],
  },
  {
    kind: 'SCHO',
    text: localized(
      'Bir müşteri, satın aldığı ürünü kutusu açılmış olarak on gün sonra mağazaya getirip geri vermek isterse hangi ' +
        'adımları izlersin?',
      'A customer brings back a product after ten days, and its box has been opened. Which steps do you take?',
    ),
    options: [
      localized(
        'Ürünün bütün parçalarının ve faturasının tam olduğunu müşteriyle birlikte kontrol ederim',
        'Together with the customer I check that all parts and the invoice are there',
      ),
      localized('Ürünü kontrol etmeden hemen rafa koyarım', 'I put the product back on the shelf at once'),
      localized(
        'İade süresinin dolmadığını sistemden doğrular, iadeyi başlatırım',
        'I make sure that the time for returns is not over, and begin the return',
      ),
      localized('Müşteriyi başka bir mağazaya yönlendiririm', 'I send the customer to another shop'),
    ],
    right: [0, 2],
    isMultiple: true,
  },
];

/**
 * Nothing here is graded, but the entries without options count as questions too: a run is only
 * over when it holds as many answers as its form has questions.
 */
export const survey: Ask[] = [
  {
    kind: 'INFO',
    text: localized(
      'Bu anket iki dakika sürer. Yanıtların gizlidir.',
      'This survey takes two minutes. Your answers are confidential.',
    ),
    options: [],
    right: null,
  },
  {
    kind: 'SCHO',
    text: localized('Ekibinle çalışmaktan memnun musun?', 'Do you like working with your team?'),
    options: [localized('Evet', 'Yes'), localized('Hayır', 'No')],
    right: null,
    optionType: 'PLR',
  },
  {
    kind: 'RATE',
    text: localized('Mağaza düzenine kaç yıldız verirsin?', "How many stars do you give the shop's layout?"),
    options: ['1', '2', '3', '4', '5'],
    right: null,
    optionType: 'STR',
    optionCount: 5,
  },
  {
    kind: 'SNPS',
    text: localized('Bizi bir arkadaşına önerir misin?', 'Would you recommend us to a friend?'),
    options: Array.from({ length: 10 }, (_, i) => String(i + 1)),
    right: null,
    optionCount: 10,
  },
  {
    kind: 'RANK',
    text: localized('Senin için önem sırası nedir?', 'What matters most to you?'),
    options: [
      localized('Ücret', 'Pay'),
      localized('Ekip', 'Team'),
      localized('Gelişim', 'Development'),
      localized('Yakınlık', 'Distance'),
    ],
    right: null,
  },
  {
    kind: 'FTXT',
    text: localized('Eklemek istediğin bir şey var mı?', 'Is there anything you would like to add?'),
    options: [],
    right: null,
  },
];
