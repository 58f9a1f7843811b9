import { Platform } from 'react-native';
import { Icon } from '../base/Icon';
import { Touchable } from '../base/Touchable';
import { t } from '../texts';

/** Looks like the header's back arrow, for screens that handle the press themselves. */
export function BackArrow({ onPress }: { onPress: () => void }) {
  const isApple = Platform.OS === 'ios';
  return (
    <Touchable
      aria-label={t('back')}
      eventName="header_back"
      hitSlop={8}
      onPress={onPress}
      style={{ marginLeft: isApple ? 8 : 12, marginRight: isApple ? 0 : 8 }}
    >
      <Icon outline={isApple ? 'chevron-left' : 'arrow-left'} size={isApple ? 40 : 24} color="PrimaryColor" />
    </Touchable>
  );
}
