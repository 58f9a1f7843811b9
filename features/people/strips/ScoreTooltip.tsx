import { useRef, useState } from 'react';
import { StyleSheet, View, type ViewInstance } from 'react-native';
import { balanceText } from '#/data/core';
import type { ScoreInfo } from '#/data/records';
import { useScreenSize } from '#/platform/screen';
import { Icon, ServerIcon, Text, Touchable } from '#/ui-kit/base';
import { connectSlice } from '#/ui-kit/connectSlice';
import { t } from '#/ui-kit/texts';
import { AsyncValue } from '#/ui-kit/values/AsyncValue';
import { scoreName } from '#/ui-kit/values/scoreName';
import { Tooltip } from '#/ui-kit/widgets/Tooltip';

const earnedWords = 'Bugüne kadar kazandığın toplam puan:';

/** An info button in the corner of a `ProfileBox`. It shows all points ever earned, including spent ones. */
export function ScoreTooltip({ earnedScores }: { earnedScores?: readonly ScoreInfo[] | null }) {
  const { width } = useScreenSize();
  const button = useRef<ViewInstance>(null);
  const [isOpen, setOpen] = useState(false);
  return (
    <>
      <Touchable aria-label={t('dialog_info')} ref={button} onPress={() => setOpen(true)} style={styles.button}>
        <Icon outline="information-outline" size={20} color="#9AA4B2" />
      </Touchable>
      <Tooltip
        isOpen={isOpen}
        onClose={() => setOpen(false)}
        anchor={button}
        accessibilityText={[
          earnedWords,
          ...(earnedScores ?? []).map((score) => `${balanceText(score.Value)} ${scoreName(score)}`),
        ].join(' ')}
        isWhite
        width={width * 0.8}
      >
        <View style={styles.content}>
          <Text size={12} color="#6C737F">
            {earnedWords}
          </Text>
          <AsyncValue value={earnedScores}>
            {(scores) =>
              scores.map(({ ScoreTypeId, Value, Icon: icon }, index) => (
                <View key={ScoreTypeId ?? index} style={styles.row}>
                  <Text size={16} color="#1F2A37">
                    {balanceText(Value)}
                  </Text>
                  <ServerIcon name={icon} size={14} color="PrimaryColor" />
                </View>
              ))
            }
          </AsyncValue>
        </View>
      </Tooltip>
    </>
  );
}

export const createCurrentUserScoreTooltip = connectSlice(ScoreTooltip, ['earnedScores']);

const styles = StyleSheet.create({
  button: {
    position: 'absolute',
    zIndex: 10,
    top: 8,
    right: 12,
    width: 30,
    height: 30,
    alignItems: 'center',
    justifyContent: 'center',
  },
  content: { alignItems: 'center', gap: 4 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 5 },
});
