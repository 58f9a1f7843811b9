import { StyleSheet, View } from 'react-native';
import { Icon, Text, Touchable } from '#/ui-kit/base';
import { t } from '#/ui-kit/texts';

interface Props {
  title: string;
  /** Not given if the screen's own back button closes the panel. */
  onBack?: () => void;
  /** Shows a close button instead of a back arrow. */
  isClosing?: boolean;
}

export function PanelHeader({ title, onBack, isClosing }: Props) {
  return (
    <View style={styles.row}>
      {onBack && (
        <Touchable aria-label={t(isClosing ? 'dialog_close_lowercase' : 'back')} hitSlop={10} onPress={onBack}>
          <Icon outline={isClosing ? 'close' : 'arrow-left'} size={24} color="PrimaryColor" />
        </Touchable>
      )}
      <Text weight="700" align="center" style={styles.title}>
        {title}
      </Text>
      {onBack && <View style={styles.balance} />}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', minHeight: 44 },
  title: { flex: 1 },
  balance: { width: 24 },
});
