import { memo } from 'react';
import { type ImageStyle, type StyleProp, StyleSheet } from 'react-native';
import { Image } from '../base/Image';
import { Picture } from '../pictures/Picture';
import { useTheme } from '../theme';

export interface IUserImageProps {
  imageUrl?: string | null;
  /** Shown if the user has no picture: one of the app's, or a URL. */
  defaultImageUri?: string | null;
  /** A team. */
  isGrup?: boolean;
  /** By default, the picture fills its parent. */
  size?: number;
  style?: StyleProp<ImageStyle>;
}

/** A round picture of a user or team, or a drawing if there is none. */
export const UserImage = memo(function UserImage({ imageUrl, defaultImageUri, isGrup, size, style }: IUserImageProps) {
  const { Colors } = useTheme();
  const edge = size ?? ('100%' as const);
  return (
    <Image
      source={imageUrl || defaultImageUri}
      priority="high"
      placeholder={<Picture name={isGrup ? 'group' : 'person'} width="100%" height="100%" />}
      style={[styles.circle, { width: edge, height: edge, borderColor: Colors.DefaultBackground }, style]}
    />
  );
});

const styles = StyleSheet.create({ circle: { borderRadius: 999, borderWidth: 1 } });
