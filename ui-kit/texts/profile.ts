/*
 * Supplies the Turkish and English texts for profiles: photos, comparing users, choosing a team
 * member, switching users and lifetime totals. The table is plain data with no logic of its own.
 * `laterTexts` hands it to `addTexts`, and from then on `t` finds its keys next to those of the
 * other tables. Strings are copied into the language's map when that map is built, so changing an
 * entry at run time has no effect until the next rebuild.
 */
import type { TextTable } from './TextTable';

/**
 * `satisfies` checks that each entry is a pair in the order Turkish, English, yet keeps the exact
 * keys in the type, which a `TextTable` annotation would widen to any string. It can't notice
 * swapped languages, since both are strings. Some entries repeat each other in one column:
 * `delete_pp_question` and `dialog_remove_photo_description` ask the same in Turkish but are
 * worded differently in English. Whoever changes such a wording should search for its twin,
 * because no entry refers to another.
 */
export const profileTexts = {
  navigation_team: ['Takımım', 'My Team'],
  navigation_change_pp: ['Profil Fotoğrafı', 'Profile Photo'],
  my_profile: ['Profilim', 'Profile'],
  colleague_profile: ['Profil', 'Profile'],
  compare: ['Karşılaştırma', 'Compare'],
  compare_search_user: ['Kullanıcı Ara', 'Search User'],
  compare_user_scores: ['Puanlar', 'Points'],
  compare_user_rewards: ['Rozetler', 'Badges'],
  profile_prizes_title: ['Ödüllerim', 'My Awards'],
  avatar_select_description: [
    'Galeriden bir avatar seçebilirsin.',
    'You can choose an avatar from the gallery.',
  ],
  edit_label: ['Düzenle', 'Edit'],
  access_user: ['Kullanıcı Erişimi', 'User Access'],
  access_user_desc: [
    'Uygulamayı, seçtiğin kullanıcının gözünden deneyimleyebilirsin.',
    "You can experience the application from the user's perspective with the user you choose.",
  ],
  access_user_popup_title: ['Kullanıcı Değiştir', 'Switch User'],
  change_user_group: [
    'Mağaza değişikliği sırasında beklenmedik bir durum oluştu.',
    'An unexpected issue occurred during the group change.',
  ],
  change_user_group_success: [
    'Mağaza değişikliği başarıyla gerçekleşmiştir.',
    'The store change has been successfully completed.',
  ],
  choose_from_gallery: ['Galeriden Seç', 'Choose from Gallery'],
  compare_with_yourself: ['Kendinizle Karşılaştırın', 'Compare With Yourself'],
  delete_photo: ['Fotoğrafı Sil', 'Delete Photo'],
  delete_pp_question: [
    'Profil fotoğrafını silmek istediğine emin misin?',
    'Are you sure to remove profile photo?',
  ],
  dialog_remove_photo_description: [
    'Profil fotoğrafını silmek istediğine emin misin?',
    'Are you sure you want to delete your profile photo?',
  ],
  choose_member_title: ['Kullanıcı Seçimi Yapın', 'Choose a member'],
  choose_member_badges: [
    'Rozetleri görüntüleyebilmek için bir kullanıcı seçimi yapmalısın.',
    'Choose a member to see their badges.',
  ],
  choose_member_goods: [
    'Ürünleri görüntüleyebilmek için bir kullanıcı seçimi yapmalısın.',
    'Choose a member to see their products.',
  ],
  choose_member: [
    'Bu sayfayı görüntüleyebilmek için takımdan bir kullanıcı seçmelisin.',
    'Choose one of the team’s members to see this page.',
  ],
  fundrix_success_update: [
    'Fundrix bilgilerin başarıyla güncellendi.',
    'Your Fundrix information has been successfully updated.',
  ],
  my_points: ['Puanlarım', 'My Points'],
  navigation_access_user: ['Kullanıcı Erişimi', 'User Access'],
  profile_delete_photo: ['Fotoğraf Sil', 'Delete Photo'],
  profile_level_title: ['Seviyem', 'My Level'],
  profile_pick_photo: ['Fotoğraf Seç', 'Pick Photo'],
  upload_photo: ['Fotoğraf Yükle', 'Upload Photo'],
  user_profile: ['Kullanıcı Profili', 'User Profile'],
  user_selection: ['KULLANICI SEÇİMİ', 'USER SELECTION'],
  visit_profile: ['Profili Ziyaret Et', 'Visit Profile'],
  total_earned_exp: ['Toplam Deneyim', 'Total Experience'],
  total_earned_exp_desc: [
    'Bugüne kadar kazandığın deneyim puanı',
    'Experience points you have earned so far',
  ],
  total_earned_crystal: ['Toplam Kristal', 'Total Crystals'],
  total_earned_crystal_desc: ['Bugüne kadar kazandığın kristal', 'Crystals you have earned so far'],
} satisfies TextTable;
