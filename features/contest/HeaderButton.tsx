import type { ReactElement } from 'react';
import { StyleSheet } from 'react-native';
import { Touchable } from '#/ui-kit/base';

interface HeaderButtonProps {
  eventName?: string;
  'aria-label': string;
  'aria-expanded'?: boolean;
  onPress: () => void;
  children: ReactElement;
}

export const HeaderButton = ({ children, ...rest }: HeaderButtonProps) => (
  <Touchable {...rest} hitSlop={6} style={styles.button}>
    {children}
  </Touchable>
);

const styles = StyleSheet.create({
  button: { width: 36, height: 36, alignItems: 'center', justifyContent: 'center' },
});
