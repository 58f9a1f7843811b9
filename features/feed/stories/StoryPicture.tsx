import type { Commessage } from '#/data/records';
import { Image, type ImageProps } from '#/ui-kit/base';

type Props = Pick<ImageProps, 'placeholder' | 'onLoad' | 'onError' | 'style'> & { story: Commessage };

/** The large picture of a story, which the server only sends to signed-in users. */
export const StoryPicture = ({ story, ...rest }: Props) => (
  <Image {...rest} source={story.MediaUrl} mode="story" isPrivate priority="high" contentFit="contain" />
);
