export { Drawing, type DrawingName, type DrawingProps } from './Drawing';
export { EmptyPicture } from './EmptyPicture';
export { Picture, type PictureName, type PictureProps } from './Picture';
export { FullScreenPicture } from './FullScreenPicture';
