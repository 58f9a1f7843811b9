import { type StyleProp, View, type ViewStyle } from 'react-native';
import { imageLabel } from '#/ui-kit/base/imageLabel';
import { t } from '#/ui-kit/texts';
import { useTheme } from '#/ui-kit/theme';

export function UnreadDot({ style }: { style?: StyleProp<ViewStyle> }) {
  const { Colors } = useTheme();
  return (
    <View
      {...imageLabel(t('feedback_unread'))}
      style={[{ width: 6, height: 6, borderRadius: 3, backgroundColor: Colors.ErrorColor }, style]}
    />
  );
}
