import { View } from 'react-native';
import { Svg } from '../base/svg';
import { useTheme } from '../theme';
import { type EmptyName, emptyScenes } from './emptyScenes';
import { tonesOf } from './tonesOf';

const size = { width: 160, height: 120 };

/** Shown instead of a list without rows, in the same size on all screens. */
export function EmptyPicture({ name = 'info' }: { name?: EmptyName }) {
  return (
    <View aria-hidden style={size}>
      <Svg {...size} viewBox="0 0 160 120" fill="none">
        {emptyScenes[name].render(tonesOf(useTheme()))}
      </Svg>
    </View>
  );
}
