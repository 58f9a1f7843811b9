import { Text, type TextProps } from '#/ui-kit/base';

/** A name on a podium. Its card is narrow, so the name may take two lines. */
export const PodiumName = (props: TextProps) => <Text weight="600" align="center" numberOfLines={2} {...props} />;
