import { type ImageStyle, type StyleProp, StyleSheet, View } from 'react-native';
import Svg, { Path } from 'react-native-svg';
import { Image } from '../base/Image';
import { useTheme } from '../theme';

export interface IUserImageProps {
  imageUrl?: string | null;
  /** A picture of the application or a web address, for somebody without one of their own. */
  defaultImageUri?: string | number;
  isGrup?: boolean;
  imageStyle?: StyleProp<ImageStyle>;
}

/** Somebody's picture, or that of a team, as a circle that fills its container. */
export function UserImage({ imageUrl, defaultImageUri, isGrup = false, imageStyle }: IUserImageProps) {
  const { Colors } = useTheme();
  return (
    <Image
      source={imageUrl || defaultImageUri}
      priority="high"
      placeholder={<Silhouette isGroup={isGrup} />}
      style={[styles.circle, { borderColor: Colors.DefaultBackground }, imageStyle]}
    />
  );
}

const person = 'M12 5.8a3.6 3.6 0 1 0 0 7.2a3.6 3.6 0 0 0 0-7.2zM12 14.4c-4.3 0-7.4 2.6-7.9 7v3h15.800v-3c-.5-4.4-3.6-7-7.9-7z';
const group =
  'M12 6.500a3 3 0 1 0 0 6a3 3 0 0 0 0-6zM12 13.700c-3.6 0-6 2.300-6.200 6.300v4h12.400v-4c-.2-4-2.600-6.300-6.200-6.300z' +
  'M5.400 8.500a2.300 2.300 0 1 0 0 4.600a2.300 2.300 0 0 0 0-4.600zM18.600 8.500a2.300 2.300 0 1 0 0 4.600a2.300 2.300 0 0 0 0-4.600z' +
  'M1 20v-2c.2-2.500 1.900-4 4.300-4c.8 0 1.400.1 2 .4c-1.400 1.300-2.200 3.200-2.300 5.600zM23 20v-2c-.2-2.500-1.900-4-4.300-4c-.8 0-1.400.1-2 .4c1.400 1.300 2.200 3.200 2.300 5.600z';

function Silhouette({ isGroup }: { isGroup: boolean }) {
  const { Colors } = useTheme();
  return (
    <View style={[StyleSheet.absoluteFill, { backgroundColor: Colors.GrayBackground }]}>
      <Svg width="100%" height="100%" viewBox="0 0 24 24" aria-hidden>
        <Path d={isGroup ? group : person} fill={Colors.SecondaryColor} />
      </Svg>
    </View>
  );
}

const styles = StyleSheet.create({
  circle: { width: '100%', height: '100%', borderRadius: 1000, borderWidth: 1 },
});
