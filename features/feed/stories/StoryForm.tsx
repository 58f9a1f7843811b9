import { LinearGradient } from 'expo-linear-gradient';
import { useState } from 'react';
import { StyleSheet, TextInput, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { myCommonAction } from '#/data/common';
import { myCommunicationAction } from '#/data/communication';
import { hasActionStatuses, type RequestStates } from '#/data/core';
import type { Commessage } from '#/data/records';
import { type PhotoWish, pickPhoto } from '#/platform/photos';
import { Icon, Image, type OutlineIconName, Text, Touchable } from '#/ui-kit/base';
import { connectSlice } from '#/ui-kit/connectSlice';
import { ask } from '#/ui-kit/dialog';
import { navigateBack } from '#/ui-kit/navigation';
import { t, type TextKey, useLanguage } from '#/ui-kit/texts';
import { familyOf, useTheme } from '#/ui-kit/theme';
import { useBackPress } from '#/ui-kit/useBackPress';
import { Loader } from '#/ui-kit/widgets/Loader';

export interface StoryFormProps {
  /** The story that is changed; none for a new one. */
  announcement?: Commessage | null;
  /** The picture as the server knows it, once it is there. */
  blobId: string | null;
  isLoading?: boolean;
  /** From then on the story is no longer in the hands of who leaves. */
  isSending: boolean;
  uploadImage: (file: FormData) => void;
  submitStory: (story: Partial<Commessage>) => unknown;
}

const longestTitle = 50;

export function StoryForm({ announcement, blobId, isLoading, isSending, uploadImage, submitStory }: StoryFormProps) {
  useLanguage();
  const { top } = useSafeAreaInsets();
  const { Fonts } = useTheme();
  const [picked, setPicked] = useState<string | null>(null);
  const [isReading, setReading] = useState(false);
  const [title, setTitle] = useState(announcement?.Name ?? '');
  // A picture that did not reach the server gives its place to the choice of another one.
  const picture = announcement ? announcement.MediaUrl : blobId || isLoading ? picked : null;
  const canPost = !!title && (!!announcement || !!blobId);

  const pick = async (from: PhotoWish['from']) => {
    setReading(true);
    const photo = await pickPhoto({ from, quality: 0.7 });
    setReading(false);
    if (!photo) return;
    setPicked(photo.uri);
    uploadImage(photo.form);
  };
  const post = () => {
    if (announcement) return submitStory({ ...announcement, Name: title });
    return (
      blobId &&
      submitStory({ Name: title, ShortId: blobId, Description: '', MediaType: 'IMG', Status: 'PUB', MediaUrl: blobId })
    );
  };
  const isUnsent = !announcement && !!picture && !isSending;
  const close = () => {
    if (!isUnsent) return navigateBack(1);
    askToDelete('dialog_story_warning_message', () => navigateBack(1));
  };
  const remove = () =>
    askToDelete('dialog_story_warning_delete', () => submitStory({ ...announcement, Status: 'CNL' }));
  useBackPress(isUnsent, close);

  return (
    <View style={styles.page}>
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
            maxLength={longestTitle}
            value={title}
            onChangeText={setTitle}
            accessibilityLabel={t('story_title_enter')}
            placeholder={t('story_title_enter')}
            placeholderTextColor="#FFFFFFB0"
            style={[styles.title, familyOf(Fonts.Default, '400')]}
          />
          <Touchable
            label="story_post"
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
          <Choice icon="camera" text="camera" onPress={() => pick('camera')} />
          <Choice icon="image" text="image_gallery" onPress={() => pick('library')} />
        </View>
      )}
      <Loader isLoading={isReading} fullSize={false} backdropColor="transparent" />
    </View>
  );
}

function askToDelete(text: TextKey, remove: () => void) {
  ask({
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

interface StorySlice extends RequestStates {
  blobId: string | null;
}

export const createCreateStory = connectSlice(
  StoryForm,
  ({ blobId, actionStatuses }: StorySlice) => ({
    blobId,
    isSending: hasActionStatuses(actionStatuses, [myCommunicationAction.saveUserAnnouncementRequest]),
  }),
  ({ ask, set }) => ({
    uploadImage(file: FormData) {
      set(myCommonAction.setShortId, null);
      void ask(myCommonAction.uploadImage, { file, referenceType: 'announcement' });
    },
    submitStory: (story: Partial<Commessage>) => ask(myCommunicationAction.saveUserAnnouncementRequest, story),
  }),
);

// As fields of phones do by themselves.
const growing = { fieldSizing: 'content' } as object;

const styles = StyleSheet.create({
  page: { flex: 1, justifyContent: 'space-between' },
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
  title: { flex: 1, minWidth: 0, maxHeight: 120, color: '#FFFFFF', fontSize: 18, padding: 8, ...growing },
  post: {
    minHeight: 44,
    borderRadius: 22,
    paddingHorizontal: 20,
    justifyContent: 'center',
    backgroundColor: '#FFFFFF',
  },
  off: { opacity: 0.5 },
});
