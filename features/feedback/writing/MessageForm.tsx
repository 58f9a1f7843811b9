import { type ReactNode, useRef, useState } from 'react';
import { ScrollView, StyleSheet, type TextInputInstance, View } from 'react-native';
import { Button, Input, Text } from '#/ui-kit/base';
import { t, type TextKey, useLanguage } from '#/ui-kit/texts';
import { useLatest } from '#/ui-kit/useLatest';
import { usePhotoUpload } from '#/ui-kit/usePhotoUpload';
import { Loader } from '#/ui-kit/widgets/Loader';
import type { Draft } from './drafts';
import { PhotoRow } from './PhotoRow';

interface MessageFormProps {
  draft: Draft;
  /** The label above the text field. */
  title: TextKey;
  /** The topic, for analytics. */
  topic?: string;
  isBusy?: boolean;
  onChange: (change: Partial<Draft>) => void;
  onSend: () => unknown;
  children: ReactNode;
}

export function MessageForm({ draft, title, topic, isBusy, onChange, onSend, children }: MessageFormProps) {
  useLanguage();
  const field = useRef<TextInputInstance>(null);
  const [showsErrors, setShowsErrors] = useState(false);
  const hasText = !!draft.text.trim();
  const isEmpty = showsErrors && !hasText;

  // Sending is blocked during an upload, or the message would go without the photo.
  const photo = usePhotoUpload('feedback');
  const latest = useLatest({ photos: draft.photos, onChange });
  const add = async () => {
    const added = await photo.choose();
    if (!added) return;
    const { photos, onChange: change } = latest.current;
    change({ photos: [...photos, { ShortId: added.shortId, Uri: added.uri, MediaType: 'IMG' }] });
  };

  const send = () => {
    setShowsErrors(!hasText);
    return hasText ? onSend() : field.current?.focus();
  };
  return (
    <View style={styles.screen}>
      <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.content}>
        {children}
        <Text text={title} weight="600" style={styles.title} />
        <Input
          ref={field}
          accessibilityLabel={t(title)}
          multiline
          editable={!isBusy}
          value={draft.text}
          placeholderKey="settings_feedback_input"
          error={isEmpty ? `* ${t('feedback_description_error')}` : null}
          isInvalid={isEmpty}
          style={styles.field}
          onChangeText={(text) => onChange({ text })}
        />
        <PhotoRow photos={draft.photos} isDisabled={isBusy} onAdd={add} onChange={(photos) => onChange({ photos })} />
      </ScrollView>
      <Button
        eventName="sendFeedback"
        eventParams={{ name: topic }}
        text="settings_feedback_button"
        isBusy={isBusy || photo.isUploading}
        onPress={send}
        style={styles.send}
      />
      <Loader isLoading={photo.isUploading} />
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1 },
  content: { padding: 16 },
  title: { marginTop: 16, marginBottom: 8 },
  field: { height: 200 },
  send: { margin: 16 },
});
