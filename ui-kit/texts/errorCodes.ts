/*
 * Holds the messages for error codes, in Turkish and English. The functions in `errorMessages`
 * build a key from a prefix and the code, look for it among the keys of this object, and only then
 * ask `textOf` for the words in the current language. The object therefore decides which codes
 * count as known, while the words come from the tables registered in `i18n`. It has to be
 * registered there too: otherwise a known code would pass the first check and `textOf` would
 * return the bare key with a warning.
 */
import type { TextTable } from './TextTable';

/**
 * The prefix keeps the groups apart: `RxdErrorMessage(4001)` looks for `error_code_rxd_4001` and
 * finds "Not enough balance", while `QuizErrorMessage(4001)` looks for `error_code_4001`, finds
 * nothing and returns an empty text. A code may come as a number or a string, since both give the
 * same key; null gives `error_code_null` and so takes the fallback. Adding an entry for a quiz
 * code replaces the server's own message with this one, and removing it brings the server's
 * message back. Renaming a key breaks the lookup without a type error, because the key is put
 * together at run time.
 */
export const errorCodesTexts = {
  error_code_9000: ['Formu tamamlayana kadar katılamazsın.', "Can't join form before complete."],
  error_code_9001: ['Bu forma katılma yetkiniz bulunmuyor.', 'You are not authorized to join in the form.'],
  error_code_9002: ['Testin geçerlilik süresi sona ermiştir.', 'The validity of the test has expired.'],
  error_code_9003: ['Form henüz başlamamış.', 'Not started form'],
  error_code_9004: ['Form için maksimum katılım sağlanmıştır.', 'Maximum join was achieved for the form.'],
  error_code_9005: [
    'Grup formuna katılabilmeniz için tanımlanan takımlardan birinde olmalısınız!',
    'To join the group form you must be in one of the defined teams!',
  ],
  error_code_9006: ['Soru oluşturulamadı. Sistem hatası!', "Question couldn't generated. System exception!"],
  error_code_9007: [
    'Maksimum katılımcı sayısına ulaşıldığı için bu forma katılamazsınız!',
    'You can not join this form because of maximum participant count has been reached!',
  ],
  error_code_9008: [
    'Tamamlanan bir forma yeniden katılım sağlanamaz.',
    'A completed form cannot be re-joined.',
  ],
  error_code_9009: ['Form statüsü katılım için uygun değil!', 'Form status is not suitable for join!'],
  error_code_9010: ['Kullanıcı bu formu bitirmiş!', 'The user is finished this form!'],
  error_code_9100: [
    'Beklenen minimum kişi sayısı karşılanmadı.',
    'The expected minimum number of people was not met!',
  ],
  error_code_9101: ['Düello tekrar eşleşti!', 'Duel rematched!'],
  error_code_9102: ['Kullanıcı düelleyo katılıyor!', 'User joined duel!'],
  error_code_9103: ['Kullanıcı düellodan ayrıldı!', 'User left duel!'],
  error_code_9104: ['Düello reddedildi!', 'Duel rejected!'],
  error_code_9105: ['Kalan düello sayınız yeterli değil!', 'Your remaining duel count is not enough!'],
  error_code_9106: [
    'Rakibinizin kalan düello sayısı yeterli değil!',
    "Your opponent's remaining duel counts are not enough!",
  ],
  error_code_9107: [
    'Etkin bir davet varken yeni bir davet gönderilemez!',
    'A new invitation cannot be sent while there is an active invitation!',
  ],
  error_code_9108: [
    'Hedef kullanıcı ile aranızda aktif bir düello daveti var!',
    'You have an active duel invitation between you and the target user!',
  ],
  error_code_9109: ['Bu form düello için kullanılamaz!', 'This form can not be used for Duel!'],
  error_code_9110: [
    'Bu formda yeterli soru bulunmamaktadır!',
    'There are not enough questions in this form!',
  ],
  error_code_9111: [
    'Kullanıcı bu formun katılımcı listesinde değil.',
    'The user is not in the participant list for this form.',
  ],
  error_code_9112: ['Kullanıcı formu bitirdi.', 'User finished the form.'],
  error_code_9113: ['Kullanıcı bu forma katılamadı.', 'User has not joined this form.'],
  error_code_9114: ['Soru statüsüne izin verilmiyor!', 'Question status not allowed!'],
  error_code_9115: [
    'Altında etkin bir tanım bulunduğu için grup silinemiyor.',
    'Group cannot be deleted because there is an active definition underneath it.',
  ],
  error_code_9116: ['Form grubu bulunamadı!', "FormGroup couldn't found!"],
  error_code_9117: ['Cevap çok uzun!', 'Answer length is too long!'],
  error_code_9118: ['Cevaplanması gereken soru!', 'Question required to answer!'],
  error_code_dbs_5000: ['Mesaj boş bırakılamaz!', "Message can't be left blank!"],
  error_code_rxd_4000: ['Ödül satın alınamıyor.', 'Reward not available to purchase.'],
  error_code_rxd_4001: ['Yeterli bakiye bulunmuyor.', 'Not enough balance'],
  error_code_rxd_4002: ['Yetekli stok bulunmuyor.', 'Not enough stock'],
  error_code_rxd_4003: ['Belirtilen kod ile parti bulunamdı.', 'No party found with the specified code.'],
  error_code_rxd_4004: [
    'Belirtilen kod ile parametre bulunamadı.',
    'No parameter was found with the specified code.',
  ],
} satisfies TextTable;
