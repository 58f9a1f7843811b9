import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { Icon, Text, Touchable, type TouchableProps } from '#/ui-kit/base';
import { useTheme } from '#/ui-kit/theme';

interface SettingsRowProps extends Omit<TouchableProps, 'children' | 'style'> {
  title: string;
  /** Replaces the chevron; null removes it. */
  end?: ReactNode;
}

export function SettingsRow({ title, end, ...rest }: SettingsRowProps) {
  const { Colors } = useTheme();
  return (
    <Touchable {...rest} style={[styles.row, { backgroundColor: Colors.LightGray }]}>
      <Text color="PrimaryDarkColor" style={styles.title}>
        {title}
      </Text>
      {end === undefined ? <Icon outline="chevron-right" size={24} color="PrimaryDarkColor" /> : end}
    </Touchable>
  );
}

export const SettingsHeader = ({ children }: { children: string }) => (
  <Text role="heading" weight="700" color="PrimaryDarkColor" style={styles.header}>
    {children}
  </Text>
);

const styles = StyleSheet.create({
  row: { minHeight: 50, flexDirection: 'row', alignItems: 'center', gap: 8, borderRadius: 6, padding: 12 },
  title: { flex: 1 },
  header: { marginTop: 12 },
});
