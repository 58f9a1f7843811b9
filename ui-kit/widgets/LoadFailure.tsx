import { StyleSheet, View } from 'react-native';
import { useScreenSize } from '#/platform/screen';
import { Button } from '../base/Button';
import { Text } from '../base/Text';
import { EmptyPicture } from '../pictures/EmptyPicture';
import { t } from '../texts';
import { useRetryOnAppFocus } from '../useRetryOnAppFocus';
import { AnnounceDelayed } from './Announce';

interface Props {
  onRetry: () => void;
  /** Only shows the button, for small areas. A screen may have several of them. */
  isSmall?: boolean;
}

/** Shown in place of data that couldn't be loaded, so that it doesn't look as if there were none. */
export function LoadFailure({ onRetry, isSmall }: Props) {
  useRetryOnAppFocus(onRetry);
  // The button must be visible, even on a short phone with other content above.
  const hasPicture = useScreenSize().height >= 600 && !isSmall;
  return (
    <View style={[styles.area, hasPicture && styles.tall]}>
      {!isSmall && (
        <>
          {hasPicture && <EmptyPicture name="lost" />}
          <Text
            text="dialog_error_occurred"
            size="TextFieldSize"
            color="SecondaryTextColor"
            align="center"
            style={styles.text}
          />
          <AnnounceDelayed>{t('dialog_error_occurred')}</AnnounceDelayed>
        </>
      )}
      <Button text="dialog_try_again_button" variant="outline" eventName="try_again" onPress={onRetry} />
    </View>
  );
}

const styles = StyleSheet.create({
  area: { flexGrow: 1, width: '100%', alignItems: 'center', justifyContent: 'center', gap: 12, padding: 16 },
  tall: { minHeight: 280 },
  text: { width: '80%' },
});
