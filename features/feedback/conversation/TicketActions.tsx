import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { Topic } from '#/data/records';
import { Button, Icon, Touchable } from '#/ui-kit/base';
import { closeDialog } from '#/ui-kit/dialog';
import { navigate } from '#/ui-kit/navigation';
import { t } from '#/ui-kit/texts';

/** Buttons to reply, or to mark the ticket as solved. The sheet stays open until the result replaces it. */
export function TicketActions({ topic, onSolved }: { topic: Topic; onSolved: () => void }) {
  const [isSaving, setSaving] = useState(false);
  const reply = () => {
    closeDialog();
    navigate('FeedbackReply', { topic });
  };
  const solve = () => {
    setSaving(true);
    onSolved();
  };
  return (
    <View style={styles.sheet}>
      <Touchable aria-label={t('dialog_close_lowercase')} hitSlop={10} onPress={closeDialog} style={styles.close}>
        <Icon outline="close" size={24} />
      </Touchable>
      <Button text="feedback_reply" variant="outline" disabled={isSaving} onPress={reply} />
      <Button text="feedback_marked_cmp_button" isBusy={isSaving} onPress={solve} />
    </View>
  );
}

const styles = StyleSheet.create({
  sheet: { alignSelf: 'stretch', gap: 12, paddingHorizontal: 20, paddingVertical: 8 },
  close: { alignSelf: 'flex-end' },
});
