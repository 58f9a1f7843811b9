/*
 * Shows the table in a sliding layer and decides whether its introduction comes first.
 * `isIntroduced` carries that decision: null while the stored flag is being read, false during the
 * introduction, true for the table itself. The effect settles the null case, and `endIntroduction`
 * leads from false to true. Closing only changes the root store, which makes the parent take the
 * table away.
 */
import { useEffect, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import type { MostValuablePartyGroup } from '#/data/records';
import { keyValueStore } from '#/platform/keyValueStore';
import { setShowBestTable } from '#/shell/rootStore';
import { systemConst } from '#/shell/systemConst';
import { Icon, Text, Touchable } from '#/ui-kit/base';
import { Layer } from '#/ui-kit/base/Layer';
import { t } from '#/ui-kit/texts';
import { useBackPress } from '#/ui-kit/useBackPress';
import { BestIntroduction } from './BestIntroduction';
import { BestPodium } from './BestPodium';
import { monthOf } from './bestGroups';
import { useGroupColors } from './groupColors';

/**
 * Lives outside the components because both the layer and the close button in `Groups` use it.
 */
const close = () => setShowBestTable(false);

interface Props {
  groups: readonly MostValuablePartyGroup[];
  /** True if the user closed the table during its introduction, which then starts again. */
  wasInterrupted: boolean;
  /**
   * Gets the groups when an introduction starts and null when it ends. Closing midway reports
   * nothing, so the parent still holds the groups and can pass `wasInterrupted` the next time.
   */
  onIntroducing: (groups: readonly MostValuablePartyGroup[] | null) => void;
}

/** Shows last month's best users by group. A new table introduces its winners first. */
export function BestTable({ groups, wasInterrupted, onIntroducing }: Props) {
  const { top, bottom } = useSafeAreaInsets();
  useBackPress(true, close);
  // An interrupted introduction starts again without asking the stored flag, which may be set by
  // then. An empty table counts as introduced, so it does not use up the flag.
  const [isIntroduced, setIntroduced] = useState<boolean | null>(wasInterrupted ? false : groups.length ? null : true);
  useEffect(() => {
    // `begin` changes `isIntroduced`, which runs the effect again; this line ends that second run.
    if (isIntroduced !== null) return;
    const begin = async () => {
      const isKnown = (await keyValueStore.get(systemConst.IsShowAnimation)) === 'true';
      setIntroduced(isKnown);
      if (isKnown) return;
      // Reported before the flag is written, so the parent knows of the introduction even if the
      // user closes the table during the write.
      onIntroducing(groups);
      await keyValueStore.set(systemConst.IsShowAnimation, 'true');
    };
    // If reading fails, the state is still null and becomes true: the table appears without an
    // introduction. If only writing fails, it is already false and stays so, and the introduction
    // goes on.
    begin().catch(() => setIntroduced((known) => known ?? true));
  }, [isIntroduced, groups, onIntroducing]);
  const endIntroduction = () => {
    setIntroduced(true);
    onIntroducing(null);
  };
  // While the state is null neither part is drawn, just the empty dark sheet.
  return (
    <Layer title="Enler Tablosu" visible animationType="slide" onRequestClose={close}>
      <View style={[styles.sheet, { paddingTop: top + 16, paddingBottom: bottom }]}>
        {isIntroduced === false && <BestIntroduction groups={groups} onEnd={endIntroduction} />}
        {isIntroduced && <Groups groups={groups} />}
      </View>
    </Layer>
  );
}

function Groups({ groups }: { groups: readonly MostValuablePartyGroup[] }) {
  const month = monthOf(groups);
  const colors = useGroupColors();
  // The line under a heading gets its width from the length of the name: 5 letters give 9 * 4 =
  // 36. `Math.max` keeps a missing name at 0 instead of -9, and `maxWidth` stops long ones at the
  // edge.
  return (
    <>
      <View style={styles.header}>
        <Text size={24} weight="700" color="#FFFFFF" numberOfLines={2} style={styles.title}>
          {month ? `${month} Ayı Enler Tablosu` : 'Enler Tablosu'}
        </Text>
        <Touchable
          aria-label={t('dialog_close_lowercase')}
          eventName="best_close"
          hitSlop={8}
          onPress={close}
          style={styles.close}
        >
          <Icon outline="close" size={20} color="#FFFFFF" />
        </Touchable>
      </View>
      <ScrollView contentContainerStyle={styles.groups}>
        {groups.map((group, index) => (
          <View key={`${group.Group}_${index}`} style={styles.group}>
            <Text weight="700" color="#FFFFFF">
              {group.Group}
            </Text>
            <View
              style={[
                styles.line,
                { width: 9 * Math.max(0, (group.Group?.length ?? 0) - 1), backgroundColor: colors[index % 3] },
              ]}
            />
            <BestPodium group={group} />
          </View>
        ))}
      </ScrollView>
    </>
  );
}

const styles = StyleSheet.create({
  sheet: { flex: 1, paddingHorizontal: 20, backgroundColor: '#08010e' },
  header: { flexDirection: 'row', alignItems: 'flex-start', gap: 12, marginBottom: 12 },
  title: { flex: 1 },
  close: {
    width: 32,
    height: 32,
    borderRadius: 16,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: '#FFFFFF33',
  },
  groups: { gap: 24, paddingBottom: 32 },
  group: { gap: 4 },
  line: { height: 2, maxWidth: '100%' },
});
