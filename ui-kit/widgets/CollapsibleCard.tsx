import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Icon } from '../base/Icon';
import { Touchable } from '../base/Touchable';
import { useTheme } from '../theme';

export interface CollapsibleCardProps {
  /** Names the header for tests. */
  eventName?: string;
  /** Also visible while the card is closed. A press on it opens or closes the card. */
  header: ReactNode;
  isOpen: boolean;
  /** Without it, `header` isn't shown, and the user can't open or close the card. */
  onToggle?: () => void;
  /** Where the chevron points while the card is open. */
  openChevron?: 'up' | 'down';
  children?: ReactNode;
}

/** A card that shows its content when its header is pressed. */
export function CollapsibleCard({
  eventName,
  header,
  isOpen,
  onToggle,
  openChevron = 'up',
  children,
}: CollapsibleCardProps) {
  const { Colors, Elevation } = useTheme();
  const [open, closed] =
    openChevron === 'up' ? (['chevron-up', 'chevron-down'] as const) : (['chevron-down', 'chevron-right'] as const);
  return (
    <View
      style={[
        styles.card,
        Elevation.Level2,
        { backgroundColor: Colors.DefaultBackground, borderColor: Colors.LightGray },
      ]}
    >
      {onToggle && (
        <Touchable eventName={eventName} aria-expanded={isOpen} onPress={onToggle} style={styles.header}>
          <View style={styles.words}>{header}</View>
          <Icon outline={isOpen ? open : closed} size={24} color="SoftGray" />
        </Touchable>
      )}
      {isOpen && <View style={[styles.open, !onToggle && styles.alone]}>{children}</View>}
    </View>
  );
}

const styles = StyleSheet.create({
  card: { marginBottom: 12, borderWidth: 1, borderRadius: 16 },
  header: { flexDirection: 'row', alignItems: 'center', gap: 10, minHeight: 56, paddingHorizontal: 14 },
  words: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: 12 },
  open: { paddingTop: 2, paddingHorizontal: 12, paddingBottom: 12, gap: 10 },
  alone: { paddingTop: 14 },
});
