import { View } from 'react-native';
import { NativeLoader } from '#/data/core';
import type { ScreenProps } from '#/shell/routes/ScreenProps';
import { useTheme } from '#/ui-kit/theme';

/** Keeps the place of a list that nobody has any entries in. */
export class DuelFriends extends NativeLoader<ScreenProps<'DuelFriends'>> {
  override renderContent() {
    return <EmptyPage />;
  }
}

function EmptyPage() {
  const { Colors } = useTheme();
  return <View style={{ flex: 1, backgroundColor: Colors.DefaultPageBackground }} />;
}
