export { Button, type ButtonLook, type ButtonProps } from './Button';
export { Icon, type IconProps, isIconName, type OutlineIconName, ServerIcon, type SolidIconName } from './Icon';
export { Image, type ImageProps, preloadImages } from './Image';
export { Input, type InputProps } from './Input';
export { List, type ListProps } from './List';
export { pictureAddress, type PictureMode } from './pictureAddress';
export { Shimmer, type ShimmerProps } from './Shimmer';
export { Text, type TextProps } from './Text';
export { type PressLogger, setPressLogger, Touchable, type TouchableProps } from './Touchable';
