import type { ReactElement } from 'react';
import { StyleSheet } from 'react-native';
import { Touchable } from '#/ui-kit/base';

/** An icon at the right of a page's header. */
export const HeaderButton = ({ label, onPress, children }: { label?: string; onPress: () => void; children: ReactElement }) => (
  <Touchable label={label} hitSlop={6} onPress={onPress} style={styles.button}>
    {children}
  </Touchable>
);

const styles = StyleSheet.create({
  button: { width: 36, height: 36, alignItems: 'center', justifyContent: 'center' },
});
