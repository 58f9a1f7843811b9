import type { Commessage } from '#/data/records';
import { Image, type ImageProps } from '#/ui-kit/base';

type Props = Pick<ImageProps, 'placeholder' | 'onError' | 'style'> & { story: Commessage };

/** The large picture of a story, which only signed-in people may see. */
export const StoryPicture = ({ story, ...rest }: Props) => (
  <Image {...rest} source={story.MediaUrl} mode="story" isPrivate priority="high" contentFit="contain" />
);
