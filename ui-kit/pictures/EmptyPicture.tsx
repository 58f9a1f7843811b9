import { View } from 'react-native';
import { Svg } from '../base/svg';
import { useTheme } from '../theme';
import { type EmptyName, emptyScenes } from './emptyScenes';
import { tonesOf } from './tonesOf';

const size = { width: 160, height: 120 };

/** What stands in the place of a list without rows. Its size is the same on all pages. */
export function EmptyPicture({ name = 'info' }: { name?: EmptyName }) {
  return (
    <View aria-hidden style={size}>
      <Svg {...size} viewBox="0 0 160 120" fill="none">
        {emptyScenes[name].render(tonesOf(useTheme()))}
      </Svg>
    </View>
  );
}
