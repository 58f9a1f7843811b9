import { StyleSheet, View } from 'react-native';
import { Icon, Text, Touchable } from '#/ui-kit/base';
import { t } from '#/ui-kit/texts';

interface Props {
  title: string;
  onBack: () => void;
  /** The way out of the whole form, not back to it. */
  isClosing?: boolean;
}

export function PanelHeader({ title, onBack, isClosing }: Props) {
  return (
    <View style={styles.row}>
      <Touchable
        aria-label={isClosing ? t('dialog_close_lowercase') : undefined}
        hitSlop={10}
        onPress={onBack}
      >
        <Icon outline={isClosing ? 'close' : 'arrow-left'} size={24} color="PrimaryColor" />
      </Touchable>
      <Text weight="700" align="center" style={styles.title}>
        {title}
      </Text>
      <View style={styles.balance} />
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', minHeight: 44 },
  title: { flex: 1 },
  balance: { width: 24 },
});
