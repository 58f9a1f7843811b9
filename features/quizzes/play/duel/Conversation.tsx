import { useEffect, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { isSameId, useScreenStore } from '#/data/core';
import type { ConversationTemplate } from '#/data/records';
import { useScreenSize } from '#/platform/screen';
import { systemAction } from '#/shell/systemActions';
import { Icon, Text, Touchable } from '#/ui-kit/base';
import { t } from '#/ui-kit/texts';
import { readableOn, useTheme } from '#/ui-kit/theme';
import { toast } from '#/ui-kit/widgets/Toast';
import { duelHub } from '../duelHub';
import type { PlayState } from '../playSlices';

// Texts begin with a letter, a digit or a punctuation mark.
const isEmoji = ({ Description }: ConversationTemplate) => !!Description && !/^[\p{L}\p{N}\p{P}]/u.test(Description);

/** Ready-made messages to the rival of a duel. */
export function Conversation() {
  const { Colors } = useTheme();
  const { width, height } = useScreenSize();
  const [isOpen, setOpen] = useState(false);
  const formId = useSelector(({ currentInfo }: PlayState) => currentInfo.formDetail?.FormId);
  const phrases = useSelector(({ currentInfo }: PlayState) => currentInfo.conversations);
  useRivalsMessages();
  if (!phrases?.length || !formId) return null;

  const send = ({ ConversationTemplateId }: ConversationTemplate) => {
    setOpen(false);
    return duelHub.say({ FormId: formId, ConversationId: ConversationTemplateId }).catch(() => undefined);
  };
  const rows = [phrases.filter(isEmoji), phrases.filter((phrase) => !isEmoji(phrase))].filter((row) => row.length);
  return (
    <>
      {isOpen && (
        <Touchable
          aria-label={t('dialog_close_lowercase')}
          activeOpacity={1}
          onPress={() => setOpen(false)}
          style={styles.layer}
        />
      )}
      <View style={styles.corner} pointerEvents="box-none">
        {isOpen && (
          <View
            style={[
              styles.panel,
              { width: width - 50, maxHeight: height * 0.3, backgroundColor: Colors.DefaultBackground },
            ]}
          >
            {rows.map((row, index) => (
              <ScrollView
                key={index}
                horizontal
                showsHorizontalScrollIndicator={false}
                contentContainerStyle={styles.row}
              >
                {row.map((phrase) => (
                  <Touchable
                    key={phrase.ConversationTemplateId}
                    onPress={() => send(phrase)}
                    style={[styles.phrase, { backgroundColor: Colors.LightGray }]}
                  >
                    <Text size={isEmoji(phrase) ? 24 : 14}>{phrase.Description}</Text>
                  </Touchable>
                ))}
              </ScrollView>
            ))}
          </View>
        )}
        <Touchable
          aria-label={t('quiz_messages')}
          eventName="messages"
          onPress={() => setOpen(!isOpen)}
          style={[styles.button, { backgroundColor: Colors.PrimaryColor }]}
        >
          <Icon outline="chat-outline" size={22} color={readableOn(Colors.PrimaryColor, Colors.PrimaryInvertedColor)} />
        </Touchable>
      </View>
    </>
  );
}

function useRivalsMessages() {
  const { set } = useScreenStore();
  const { conversations, conversationText, activeFormPartyStats, user } = useSelector(
    (state: PlayState) => state.currentInfo,
  );
  useEffect(() => {
    const phrase = conversations?.find((one) => isSameId(one.ConversationTemplateId, conversationText));
    if (!phrase) return;
    const rival = user && activeFormPartyStats?.find(({ Party }) => Party && Party.PartyUId !== user.PartyUId);
    toast({ title: rival?.Party?.Name, text: phrase.Description ?? '', isLarge: isEmoji(phrase) });
    // The next message may be the same.
    set(systemAction.setConversationText, null);
    // eslint-disable-next-line react-hooks/exhaustive-deps -- only a new message is shown
  }, [conversationText]);
}

const styles = StyleSheet.create({
  layer: { position: 'absolute', inset: 0, backgroundColor: '#00000060' },
  corner: { position: 'absolute', left: 0, bottom: 16, gap: 8 },
  button: {
    width: 45,
    height: 45,
    borderTopRightRadius: 22,
    borderBottomRightRadius: 22,
    alignItems: 'center',
    justifyContent: 'center',
  },
  panel: { minHeight: 100, marginLeft: 8, borderRadius: 12, paddingVertical: 8, gap: 8 },
  row: { gap: 8, paddingHorizontal: 8 },
  phrase: {
    minWidth: 45,
    height: 45,
    borderRadius: 8,
    paddingHorizontal: 10,
    alignItems: 'center',
    justifyContent: 'center',
  },
});
