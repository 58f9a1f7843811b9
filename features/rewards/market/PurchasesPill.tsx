import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Text, Touchable } from '#/ui-kit/base';
import { Drawing } from '#/ui-kit/pictures';
import { t } from '#/ui-kit/texts';
import { readableOn, useTheme } from '#/ui-kit/theme';

/** A button that leads to the user's purchases. It starts collapsed, so as not to cover the goods below it. */
export function PurchasesPill({ onPress }: { onPress: () => void }) {
  const { Colors, Elevation } = useTheme();
  const [isOpen, setOpen] = useState(false);
  const open = () => {
    setOpen(false);
    onPress();
  };
  return (
    <View style={[styles.pill, Elevation.Level4, { backgroundColor: Colors.PrimaryColor }]}>
      <Touchable
        aria-label={t('purchase_rewards')}
        aria-expanded={isOpen}
        onPress={() => setOpen(!isOpen)}
        style={[styles.circle, { backgroundColor: Colors.DefaultPageBackground }]}
      >
        <Drawing name="storefront" size={24} fill={Colors.PrimaryColor} />
      </Touchable>
      {isOpen && (
        <Touchable onPress={open} style={styles.caption}>
          <Text weight="600" color={readableOn(Colors.PrimaryColor, Colors.PrimaryInvertedColor)}>
            {t('purchase_rewards')}
          </Text>
        </Touchable>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  pill: {
    position: 'absolute',
    right: 0,
    bottom: 48,
    flexDirection: 'row',
    alignItems: 'center',
    padding: 4,
    borderTopLeftRadius: 28,
    borderBottomLeftRadius: 28,
  },
  circle: { width: 44, height: 44, borderRadius: 22, alignItems: 'center', justifyContent: 'center' },
  caption: { minHeight: 44, justifyContent: 'center', paddingHorizontal: 12 },
});
