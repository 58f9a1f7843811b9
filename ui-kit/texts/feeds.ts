/*
 * Supplies the Turkish and English texts for news, announcements, stories, tips, documents and
 * notes of praise. `laterTexts` registers the table with `i18n`, which copies the column of the
 * current language into one map shared by all tables; `t` and `textOf` read from that map. Keys
 * therefore share one namespace across tables, and if two tables use the same key, the one
 * registered later wins.
 */
import type { TextTable } from './TextTable';

/**
 * Texts that agree in one language may differ in the other: the two `dialog_story_warning` entries
 * have the same English but different Turkish, so merging them would change what Turkish users
 * read. `motto_title` is the same word twice and still needs both columns, because a null there
 * would make `textOf` show the key itself.
 */
export const feedsTexts = {
  my_tips: ['İpuçlarım', 'Tips'],
  announcements: ['Duyurular', 'Announcements'],
  motto_title: ['Motto', 'Motto'],
  announcements_title: ['Duyurular', 'Announcements'],
  add_image: ['Görsel Ekle', 'Add Image'],
  camera: ['Kamera', 'Camera'],
  dialog_story_warning_delete: [
    'Hikaye silinecektir. Devam etmek istiyor musunuz?',
    'You are about to delete your story. Are you sure?',
  ],
  dialog_story_warning_message: [
    'Oluşturulan hikaye silinecektir. Devam etmek istiyor musunuz?',
    'You are about to delete your story. Are you sure?',
  ],
  open_document: ['Dokümanı aç', 'Open the document'],
  documents_empty_state: ['Henüz paylaşılmış bir doküman bulunmuyor.', 'There are no shared documents yet.'],
  feed_general: ['Genel', 'General'],
  feed_general_empty_state: ['Tüm haberleri buradan takip edebilirsin.', 'You can follow all the news here.'],
  feed_special_for_me: ['Bana Özel', 'Speacial For Me'],
  feed_special_for_me_empty_state: [
    'Sana özel haberleri buradan takip edebilirsin.',
    'You can follow the news exclusive to you here.',
  ],
  give_advice: ['Öneri Ver', 'Give Advice'],
  go_to_announcements: ['Duyurulara Git', 'Go to Announcements'],
  image_gallery: ['Galeri', 'Image Gallery'],
  kudos_description: ['Açıklama', 'Description'],
  kudos_leave_a_note: ['Bir not bırak..', 'Leave a note..'],
  kudos_send_error: ['Günlük gönderme limitiniz dolmuştur.', 'You have reached your daily sending limit'],
  motto_empty_description: [
    'Kolay, Sana Özel, İddialı ve Eğlenceli Değişimi hisset, tadını çıkar!',
    'User friendly, Customized, Ambitious and Entertaining. Feel the change, enjoy it all!',
  ],
  motto_empty_title: ['Hoş Geldin!', 'Welcome!'],
  navigation_documents: ['Dokümanlar', 'Documents'],
  news_feed: ['Haber Akışı', 'News Feed'],
  not_send: ['Yanıtınız gönderilemedi', 'Your response could not be sent.'],
  story_title_enter: ['Hikaye Başlığını Gir', 'Enter the title of your story'],
  tip_empty_state: [
    'Sana özel ipuçlarını buradan takip edebilirsin.',
    'You can follow your special tips here.',
  ],
  user_vote_title: ['Moda Haftası', 'Fashion Week'],
  your_story: ['Hikayen', 'Your Story'],
  your_story_deleted_successfully: [
    'Hikayen başarıyla kaldırıldı',
    'Your story has been deleted successfully.',
  ],
  your_story_published_successfully: [
    'Hikayen başarıyla yayınlandı',
    'Your story has been published successfully.',
  ],
} satisfies TextTable;
