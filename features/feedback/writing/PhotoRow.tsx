import { useEffect, useRef, useState } from 'react';
import { firstValueFrom } from 'rxjs';
import { ScrollView, StyleSheet, View } from 'react-native';
import { myCommonApi } from '#/data/common';
import type { PostMedia } from '#/data/records';
import { pickPhoto } from '#/platform/photos';
import { Icon, Text, Touchable } from '#/ui-kit/base';
import { tell } from '#/ui-kit/dialog';
import { t } from '#/ui-kit/texts';
import { useTheme } from '#/ui-kit/theme';
import { useLatest } from '#/ui-kit/useLatest';
import { EnlargingImage } from '#/ui-kit/widgets/EnlargingImage';
import { Loader } from '#/ui-kit/widgets/Loader';

interface PhotoRowProps {
  photos: PostMedia[];
  isDisabled?: boolean;
  onChange: (photos: PostMedia[]) => void;
}

/** The photos of a message. Each is uploaded as soon as it has been chosen. */
export function PhotoRow({ photos, isDisabled, onChange }: PhotoRowProps) {
  const { Colors } = useTheme();
  const [isUploading, setUploading] = useState(false);
  const latest = useLatest({ photos, onChange });
  const isThere = useRef(false);
  useEffect(() => {
    isThere.current = true;
    return () => void (isThere.current = false);
  }, []);

  const add = async () => {
    const photo = await pickPhoto();
    if (!photo) return;
    setUploading(true);
    try {
      const ShortId = await firstValueFrom(myCommonApi.uploadImage({ file: photo.form, referenceType: 'feedback' }));
      // A page that has been left takes nothing more.
      if (isThere.current) {
        latest.current.onChange([...latest.current.photos, { ShortId, Uri: photo.uri, MediaType: 'IMG' }]);
      }
    } catch {
      tell({ text: 'dialog_error_occurred_try_again' });
    } finally {
      setUploading(false);
    }
  };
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
            <EnlargingImage
              aria-label={`${t('photo')} ${index + 1}`}
              label={`photo_${index + 1}`}
              source={Uri}
              isComplete
              style={styles.tile}
            />
            <Touchable aria-label={t('delete_photo')} hitSlop={8} onPress={() => remove(ShortId)} style={styles.remove}>
              <Icon outline="close" size={14} color="#FFFFFF" />
            </Touchable>
          </View>
        ))}
        <Touchable
          aria-label={t('upload_photo')}
          disabled={isDisabled}
          onPress={add}
          style={[styles.tile, styles.add, { borderColor: Colors.SoftGray }]}
        >
          <Icon outline="plus" size={24} color="SoftGray" />
        </Touchable>
      </ScrollView>
      <Loader isLoading={isUploading} />
    </>
  );
}

const styles = StyleSheet.create({
  title: { marginTop: 16 },
  row: { gap: 14, paddingVertical: 12, paddingRight: 8 },
  tile: { width: 70, height: 70, borderRadius: 8 },
  add: { borderWidth: 1, borderStyle: 'dashed', alignItems: 'center', justifyContent: 'center' },
  // Half outside, or a finger could not reach the picture itself.
  remove: {
    position: 'absolute',
    top: -7,
    right: -7,
    padding: 3,
    borderRadius: 12,
    backgroundColor: 'rgba(0,0,0,0.4)',
  },
});
