import { LinearGradient } from 'expo-linear-gradient';
import { useState } from 'react';
import { StyleSheet, TextInput, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { myCommunicationAction } from '#/data/communication';
import { type SliceApi, hasActionStatuses, type RequestStates } from '#/data/core';
import type { Commessage } from '#/data/records';
import { Icon, Image, type OutlineIconName, Text, Touchable } from '#/ui-kit/base';
import { connectSlice } from '#/ui-kit/connectSlice';
import { showConfirm } from '#/ui-kit/dialog';
import { navigateBack } from '#/ui-kit/navigation';
import { t, type TextKey, useLanguage } from '#/ui-kit/texts';
import { familyOf, useTheme } from '#/ui-kit/theme';
import { useBackPress } from '#/ui-kit/useBackPress';
import { usePhotoUpload } from '#/ui-kit/usePhotoUpload';
import { Loader } from '#/ui-kit/widgets/Loader';

export interface StoryFormProps {
  /** The story to edit, or none to create one. */
  announcement?: Commessage | null;
  /** The story is being sent. Closing the form no longer discards it, and needs no confirmation. */
  isSending: boolean;
  /** Resolves with true if the server has saved the story. */
  submitStory: (story: Partial<Commessage>) => Promise<boolean>;
}

const maxTitleLength = 50;

export function StoryForm({ announcement, isSending, submitStory }: StoryFormProps) {
  useLanguage();
  const { top } = useSafeAreaInsets();
  const { Fonts } = useTheme();
  const { photo, isUploading: isLoading, choose, drop } = usePhotoUpload('announcement', errorAlert);
  const [title, setTitle] = useState(announcement?.Name ?? '');
  const picture = announcement ? announcement.MediaUrl : photo?.uri;
  const canPost = !!title && (!!announcement || !!photo?.shortId);

  const post = async () => {
    if (announcement) return submitStory({ ...announcement, Name: title });
    const ShortId = photo?.shortId;
    const story = { Name: title, ShortId, Description: '', MediaType: 'IMG', Status: 'PUB', MediaUrl: ShortId };
    // Drop the picture, so that the story can't be published twice.
    if (await submitStory(story)) drop();
  };
  const isUnsent = !announcement && !!picture && !isSending;
  const close = () => {
    if (!isUnsent) return navigateBack(1);
    confirmDelete('dialog_story_warning_message', () => navigateBack(1));
  };
  const remove = () =>
    confirmDelete('dialog_story_warning_delete', () => submitStory({ ...announcement, Status: 'CNL' }));
  useBackPress(isUnsent, close);

  return (
    <View style={styles.screen}>
      {!!picture && (
        <Image source={picture} contentFit="contain" placeholder={<View />} style={StyleSheet.absoluteFill} />
      )}
      <LinearGradient colors={['#000000', '#00000000']} style={[styles.head, { paddingTop: top + 8 }]}>
        {announcement ? (
          <Touchable hitSlop={8} onPress={remove} style={styles.choice}>
            <Icon outline="trash-can-outline" size={24} color="ErrorColor" />
            <Text text="dialog_delete" color="#FFFFFF" />
          </Touchable>
        ) : (
          <View />
        )}
        <Touchable aria-label={t('dialog_close_lowercase')} hitSlop={12} onPress={close}>
          <Icon outline="close" size={28} color="#FFFFFF" />
        </Touchable>
      </LinearGradient>
      {announcement || picture ? (
        <LinearGradient colors={['#00000000', '#000000']} style={styles.foot}>
          <TextInput
            multiline
            // iOS rejects deletions as long as the text stays above the limit. Titles written elsewhere may be longer.
            maxLength={Math.max(maxTitleLength, title.length)}
            value={title}
            onChangeText={setTitle}
            accessibilityLabel={t('story_title_enter')}
            placeholder={t('story_title_enter')}
            placeholderTextColor="#FFFFFFB0"
            style={[styles.title, familyOf(Fonts.Default, '400')]}
          />
          <Touchable
            eventName="story_post"
            disabled={!canPost}
            onPress={post}
            style={[styles.post, !canPost && styles.off]}
          >
            <Text weight="700" color="#000000">
              Post
            </Text>
          </Touchable>
        </LinearGradient>
      ) : (
        <View style={styles.choices}>
          <Choice icon="camera" text="camera" onPress={() => choose({ from: 'camera' })} />
          <Choice icon="image" text="image_gallery" onPress={() => choose()} />
        </View>
      )}
      <Loader isLoading={isLoading} />
    </View>
  );
}

function confirmDelete(text: TextKey, remove: () => void) {
  showConfirm({
    title: 'dialog_warning',
    text,
    positive: { text: 'dialog_cancel' },
    negative: { text: 'dialog_delete', onPress: remove },
  });
}

function Choice({ icon, text, onPress }: { icon: OutlineIconName; text: TextKey; onPress: () => unknown }) {
  return (
    <Touchable onPress={onPress} style={styles.choice}>
      <Icon outline={icon} size={28} color="#FFFFFF" />
      <Text text={text} color="#FFFFFF" />
    </Touchable>
  );
}

const errorAlert = { title: 'settings_exit_error', button: 'dialog_okay_upper', buttonKind: 'positiveButton' } as const;

/** Saves or deletes a story and shows the result in an alert, which then leads back. */
async function submit({ sendSilently, screen }: SliceApi, story: Partial<Commessage>): Promise<boolean> {
  const result = await sendSilently(myCommunicationAction.saveUserAnnouncementRequest, story);
  if (result.isSuccess) {
    const isDeleted = result.data.Data?.Status === 'CNL';
    screen.showAlert({
      title: isDeleted ? 'dialog_info' : 'congratulations',
      text: isDeleted ? 'your_story_deleted_successfully' : 'your_story_published_successfully',
      icon: 'success',
      button: 'dialog_okay_upper',
      buttonKind: 'positiveButton',
      onPress: () => screen.pop(),
    });
  } else screen.showError(result, errorAlert);
  return result.isSuccess;
}

export const createCreateStory = connectSlice(
  StoryForm,
  ({ actionStatuses }: RequestStates) => ({
    isSending: hasActionStatuses(actionStatuses, [myCommunicationAction.saveUserAnnouncementRequest]),
  }),
  (api) => ({ submitStory: (story: Partial<Commessage>) => submit(api, story) }),
);

// Makes the field grow in browsers, as it does on phones.
const autoGrow = { fieldSizing: 'content' } as object;

const styles = StyleSheet.create({
  screen: { flex: 1, justifyContent: 'space-between' },
  head: {
    height: 150,
    paddingHorizontal: 16,
    flexDirection: 'row',
    justifyContent: 'space-between',
    alignItems: 'flex-start',
  },
  choices: {
    alignSelf: 'center',
    width: '80%',
    height: 100,
    marginBottom: 48,
    borderRadius: 16,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-around',
    backgroundColor: '#FFFFFF40',
  },
  choice: { alignItems: 'center', gap: 4 },
  foot: { height: '25%', flexDirection: 'row', alignItems: 'center', gap: 12, padding: 16 },
  title: { flex: 1, minWidth: 0, maxHeight: 120, color: '#FFFFFF', fontSize: 18, padding: 8, ...autoGrow },
  post: {
    minHeight: 44,
    borderRadius: 22,
    paddingHorizontal: 20,
    justifyContent: 'center',
    backgroundColor: '#FFFFFF',
  },
  off: { opacity: 0.5 },
});
