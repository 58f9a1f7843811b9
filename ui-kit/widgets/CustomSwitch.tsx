import { Platform, Switch, type SwitchProps } from 'react-native';
import { useTheme } from '../theme';

const isApple = Platform.OS === 'ios';

/** A switch in the tenant's color. */
export function CustomSwitch(props: SwitchProps) {
  const { Colors } = useTheme();
  const thumb = isApple || !props.value ? '#FFFFFF' : Colors.PrimaryColor;
  // React Native Web ignores `thumbColor` while the switch is on.
  const webProps = Platform.OS === 'web' && { activeThumbColor: '#FFFFFF' };
  return (
    <Switch
      trackColor={{ true: Colors.PrimaryColor, false: isApple ? Colors.PrimaryColor : '#d3d3d3' }}
      thumbColor={thumb}
      {...webProps}
      {...props}
    />
  );
}
