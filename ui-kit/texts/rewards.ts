/*
 * Supplies the Turkish and English texts for the market, purchases, badges and the use of rewards.
 * Like its sibling tables it is registered by `laterTexts` and read by key through `i18n`, which
 * picks the column from the position of the language in its list: 0 for "tr", 1 for "en". Any
 * other language has no column, so its map stays empty and `textOf` returns keys. Messages for the
 * server's reward error codes are not here but in `errorCodes`, so a wording such as the one for
 * insufficient balance exists in both tables and has to be kept in step by hand.
 */
import type { TextTable } from './TextTable';

/**
 * The suffixes `_1` and `_2` don't always mean the same. The `worth` and `stock_left` texts are
 * pieces of a sentence, split because the word order differs between the languages; "It is worth "
 * brings its own space, while "Remaining stock:" leaves the spacing to the caller. The
 * `external_market_approve` texts are whole sentences. `external_reward_use` and
 * `external_reward_unuse` quote page names, so renaming a page means changing both texts in both
 * languages. `purchase_unknown` is for an outcome nobody knows: it must not say that the purchase
 * failed, as a second try could then buy twice.
 */
export const rewardsTexts = {
  dialog_purchase_upper: ['SATIN AL', 'BUY'],
  dialog_purchase_scores: ['Satın Alma Bedeli', 'Purchase Price'],
  dialog_purchase_not_enough_balance: [
    'Ürünü satın almak için yeterli bakiyeniz bulunmamaktadır.',
    'Insufficient balance',
  ],
  dialog_purchase_success: ['Satın alma işlemi tamamlandı.', 'Purchase completed.'],
  navigation_market: ['Market', 'Market'],
  empty_state_badges_title: ['Rozet Listesi Boş', 'No badge'],
  empty_state_badges_description: [
    'Henüz kazandığın bir rozet bulunmuyor.',
    "You haven't earned a badge yet.",
  ],
  empty_state_goods_title: ['Ürün Listesi Boş', 'No products'],
  empty_state_goods_description: ['Henüz bir ürün satın almadın.', 'No purchased product'],
  empty_state_market_title: ['Market Boş', 'The market is empty'],
  empty_state_market_description: [
    'Şu an satın alınabilecek bir ürün bulunmuyor.',
    "There's nothing to buy at the moment.",
  ],
  empty_state_profile_badges_title: ['Henüz Rozetin Yok', 'No badges yet'],
  empty_state_profile_badges_description: [
    'Görevlerini tamamla, ilk rozetini kazan.',
    'Complete your missions and earn your first badge.',
  ],
  empty_state_profile_goods_title: ['Henüz Ürünün Yok', 'No products yet'],
  empty_state_profile_goods_description: [
    'Puanlarınla marketten ürün alabilirsin.',
    'You can buy products from the market with your points.',
  ],
  empty_state_profile_goods_description_vantrel: [
    'Puanlarınla Vantrel mağazasından ürün alabilirsin.',
    'You can buy products from the Vantrel store with your points.',
  ],
  user_archivements: ['Kullanıcı Başarıları', 'User Achievements'],
  team_archivements: ['Takım Başarıları', 'Team Achievements'],
  my_badges: ['Rozetlerim', 'Badges'],
  my_goods: ['Ürünlerim', 'Products'],
  user_goods: ['Kullanıcı Ürünleri', 'User Products'],
  goods: ['Ürünler', 'Products'],
  user_badges: ['Kullanıcı Rozetleri', 'User Badges'],
  badges: ['Rozetler', 'Badges'],
  last_purchase_rewards: ['Son Satın Alınanlar', 'Latest Purchases'],
  reward_earned_badges: ['Rozetlerim', 'Badges'],
  reward_purchase_goods: ['Ürünlerim', 'Purchases'],
  reward_last_badges: ['Son Rozetlerim', 'Latest Badges'],
  their_last_badges: ['Son Rozetler', 'Latest Badges'],
  their_goods_empty: ['Kullanıcının henüz satın aldığı bir ürün bulunmuyor.', "This person hasn't bought anything yet."],
  reward_last_empty_state_title: [
    'Henüz bir rozete sahip değilsin. Kazanmak için oynamaya başla.',
    "You haven't earned a badge yet.",
  ],
  reward_last_badges_select_user: [
    'Rozetleri görüntüleyebilmek için kullanıcı seçimi yap.',
    'Select user to be able to view badges.',
  ],
  reward_purches_emptystate_title: ['Henüz bir ürün satın almadın.', "You haven't purchased a product yet."],
  goods_empty_here: ['Bu seçime uyan bir ürün bulunmuyor.', 'No products match this choice.'],
  reward_transaction_detail: ['Ödül Detayı', 'Reward Detail'],
  reward_expense_detail: ['Harcama Detayı', 'Expense Detail'],
  apply: ['Uygula', 'Apply'],
  dialog_not_enough_balance: [
    'Puan bakiyen yetersiz, daha çok oyna puanını arttır!',
    'This call can not be complete due to insufficient balance. Play more to get extra points.',
  ],
  dialog_use: ['Kullan', 'Use'],
  dialog_use_goods_usage_request_success: [
    'Ürünü kullanma talebin alındı. En kısa sürede sana geri dönüş yapacağız.',
    'Your request to use the reward has been successfully sent.',
  ],
  dialog_use_qr: ['QR Kod', 'QR Code'],
  dialog_use_reward_upper: ['KULLAN', 'USE'],
  empty_state_compare_user_badge: [
    'Kullanıcının henüz kazandığı bir rozet bulunmuyor.',
    "User doesn't have any earned badge yet.",
  ],
  empty_state_market_fav_description: [
    'Henüz favori ürünün bulunmuyor.',
    "You don't have any favourite products yet.",
  ],
  external_market_approve_1: [
    'Satın alma işlemi Perakende ekibi tarafından onaylandığında tamamlanacaktır.',
    'The purchase will be completed when approved by the Retail team.',
  ],
  external_market_approve_2: [
    'Bildirimleri takipte kal, bilgilendirmeleri kaçırma!',
    'Stay updated with notifications, don’t miss out on any alerts!',
  ],
  external_market_empty_state_description: [
    'Market rafları şu an boş görünüyor. Puanlarını harcayabileceğin ürünler çok yakında burada!',
    'Market shelves seem empty right now. Products for you to spend your points on are here soon!',
  ],
  external_reward_unuse: [
    "Bu rozet kullanılmadı olarak işaretlenecek ve 'Kullanılmış' sayfasından kaldırılacak. Rozetine 'Kullanılmamış' sayfasından ulaşabilirsin.",
    "This badge will be marked as unused and removed from the 'Used' page. You can find it on the 'Unused' page.",
  ],
  external_reward_use: [
    "Bu rozet kullanıldı olarak işaretlenecek ve 'Kullanılmamış' sayfasından kaldırılacak. Rozetine 'Kullanılmış' sayfasından ulaşabilirsin.",
    "This badge will be marked as used and removed from the 'Unused' page. You can find it on the 'Used' page.",
  ],
  market_empty_state_description: [
    'Biriktirdiğin puanlarla alabileceğin hediyeleri burada görebilirsin.',
    'Here you can see the gifts you can buy with your accumulated points.',
  ],
  market_empty_state_title: [
    'Satın alınabilecek ürün bulunmuyor.',
    'There is no product available for purchase.',
  ],
  market_text: ['Şartlar ve koşulları kabul ediyorum.', 'I accept the terms and conditions.'],
  no_stock: [
    'Seçilen üründe yeterli stok bulunmamaktadır. Lütfen daha sonra tekrar deneyin.',
    'No stock. Please try again later.',
  ],
  purchase_unknown: [
    'Satın alma işleminin sonucu alınamadı. Tekrar denemeden önce bakiyeni kontrol et.',
    "We couldn't find out whether the purchase went through. Check your balance before trying again.",
  ],
  purchase_rewards: ['Satın Aldıklarım', 'Purchases'],
  reward_badges_empty_state_period: [
    'Seçili grupta kazandığın rozet bulunmamaktadır.',
    'There is no badge for this period.',
  ],
  reward_conditions: ['Ödül Koşulları', 'Reward Conditions'],
  reward_expire_date: ['Geçerlilik Tarihi', 'Expire Date'],
  reward_pruchase_date: ['Satın Alma Tarihi', 'Purchase Date'],
  stock_left_1: ['Stokta yalnızca', 'Remaining stock:'],
  stock_left_2: ['adet kaldı.', ''],
  tolvex_fail: ["Yeterli Dunpuan'ın bulunmamaktadır.", "You don't have enough Dunpuan"],
  worth_1: ['', 'It is worth '],
  worth_2: [' değerindedir', ''],
} satisfies TextTable;
