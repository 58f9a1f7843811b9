import { type StyleProp, Switch, View, type ViewStyle } from 'react-native';
import { inertWhen } from '../base/inertWhen';
import { useTheme } from '../theme';

// React Native Web ignores `thumbColor` while the switch is on.
const thumb = { thumbColor: '#FFFFFF', activeThumbColor: '#FFFFFF' };

/** A switch that only shows a value. The row around it handles the press. */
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
