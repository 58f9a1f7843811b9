import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useFontScale, useScreenSize } from '#/platform/screen';
import { Text, Touchable } from '#/ui-kit/base';
import { useTenant, useTheme } from '#/ui-kit/theme';
import { SwitchMark } from '#/ui-kit/widgets/SwitchMark';

/** In points, divided by the font scale. Narrower screens leave titles more room. */
const narrowWidth = 400;

interface Props {
  /** Defaults to the title. */
  eventName?: string;
  title: string;
  icon: ReactNode;
  onPress: () => void;
  isHighlighted?: boolean;
  /** Makes the row a switch. */
  isOn?: boolean;
}

export function DrawerRow({ eventName, title, icon, onPress, isHighlighted = false, isOn }: Props) {
  const { Colors, Space } = useTheme();
  const { hasOwnDrawerLook } = useTenant();
  const isNarrow = useScreenSize().width / useFontScale() < narrowWidth;
  const color = hasOwnDrawerLook ? Colors.PrimaryDarkColor : '#1E2024';
  return (
    <Touchable
      eventName={eventName}
      role={isOn === undefined ? 'button' : 'switch'}
      aria-checked={isOn}
      activeOpacity={0.8}
      onPress={onPress}
      style={[
        styles.row,
        { paddingHorizontal: Space.Medium },
        isNarrow && styles.narrow,
        isHighlighted && { backgroundColor: Colors.PrimaryDarkColor },
      ]}
    >
      <View style={styles.icon}>{icon}</View>
      <Text color={isHighlighted ? Colors.DefaultBackground : color} style={styles.title}>
        {title}
      </Text>
      {isOn !== undefined && <SwitchMark isOn={isOn} style={styles.switch} />}
    </Touchable>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 44,
    paddingVertical: 8,
    borderRadius: 8,
    marginHorizontal: 20,
  },
  narrow: { marginHorizontal: 8, paddingHorizontal: 16 },
  // Icons differ in width, but titles must be aligned.
  icon: { width: 24, flexShrink: 0, alignItems: 'center' },
  title: { flex: 1, marginLeft: 16 },
  switch: { transform: [{ scale: 0.85 }], marginRight: -12 },
});
