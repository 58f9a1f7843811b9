import { ScrollView, StyleSheet, View } from 'react-native';
import type { PostMedia } from '#/data/records';
import { Icon, Text, Touchable } from '#/ui-kit/base';
import { t } from '#/ui-kit/texts';
import { useTheme } from '#/ui-kit/theme';
import { ExpandableImage } from '#/ui-kit/widgets/ExpandableImage';

interface PhotoRowProps {
  photos: PostMedia[];
  /** True while the message is being sent: its photos can't change any more. */
  isDisabled?: boolean;
  onAdd: () => unknown;
  onChange: (photos: PostMedia[]) => void;
}

export function PhotoRow({ photos, isDisabled, onAdd, onChange }: PhotoRowProps) {
  const { Colors } = useTheme();
  const remove = (id: string | undefined) => onChange(photos.filter(({ ShortId }) => ShortId !== id));

  return (
    <>
      <Text weight="600" style={styles.title}>
        {t('photo_upload')}
        <Text color="SecondaryTextColor">{` (${t('optional')})`}</Text>
      </Text>
      <ScrollView
        horizontal
        keyboardShouldPersistTaps="handled"
        showsHorizontalScrollIndicator={false}
        contentContainerStyle={styles.row}
      >
        {photos.map(({ ShortId, Uri }, index) => (
          <View key={ShortId}>
            <ExpandableImage
              aria-label={`${t('photo')} ${index + 1}`}
              eventName={`photo_${index + 1}`}
              source={Uri}
              isFullAddress
              style={styles.tile}
            />
            <Touchable
              aria-label={t('delete_photo')}
              disabled={isDisabled}
              hitSlop={8}
              onPress={() => remove(ShortId)}
              style={styles.remove}
            >
              <Icon outline="close" size={14} color="#FFFFFF" />
            </Touchable>
          </View>
        ))}
        <Touchable
          aria-label={t('upload_photo')}
          disabled={isDisabled}
          onPress={onAdd}
          style={[styles.tile, styles.add, { borderColor: Colors.SoftGray }]}
        >
          <Icon outline="plus" size={24} color="SoftGray" />
        </Touchable>
      </ScrollView>
    </>
  );
}

const styles = StyleSheet.create({
  title: { marginTop: 16 },
  row: { gap: 14, paddingVertical: 12, paddingRight: 8 },
  tile: { width: 70, height: 70, borderRadius: 8 },
  add: { borderWidth: 1, borderStyle: 'dashed', alignItems: 'center', justifyContent: 'center' },
  // Only half of the button covers the photo, so that the photo can still be pressed.
  remove: {
    position: 'absolute',
    top: -7,
    right: -7,
    padding: 3,
    borderRadius: 12,
    backgroundColor: 'rgba(0,0,0,0.4)',
  },
});
