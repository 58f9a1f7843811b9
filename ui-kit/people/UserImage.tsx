import { memo } from 'react';
import { type ImageStyle, type StyleProp, StyleSheet } from 'react-native';
import { Image } from '../base/Image';
import { Picture } from '../pictures/Picture';
import { useTheme } from '../theme';

export interface IUserImageProps {
  imageUrl?: string | null;
  /** For somebody without a picture of their own: one of the application's, or an address. */
  defaultImageUri?: string | null;
  /** A team. */
  isGrup?: boolean;
  /** Without it the picture fills its container. */
  size?: number;
  style?: StyleProp<ImageStyle>;
}

/** Somebody's picture in a circle, or the drawing of a person or a team in its place. */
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
