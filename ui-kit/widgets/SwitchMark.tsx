import { type StyleProp, Switch, View, type ViewStyle } from 'react-native';
import { inertWhen } from '../base/inertWhen';
import { useTheme } from '../theme';

// A browser knows the thumb of a switch that is on by a name of its own.
const thumb = { thumbColor: '#FFFFFF', activeThumbColor: '#FFFFFF' };

/** Shows whether something is on. What is pressed is the whole row around it. */
export function SwitchMark({ isOn, style }: { isOn: boolean; style?: StyleProp<ViewStyle> }) {
  const { Colors } = useTheme();
  return (
    <View pointerEvents="none" {...inertWhen(true)}>
      <Switch
        value={isOn}
        trackColor={{ true: Colors.PrimaryColor, false: Colors.ProgressBackground }}
        {...thumb}
        style={style}
      />
    </View>
  );
}
