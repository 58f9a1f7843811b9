import { Text, type TextProps } from '#/ui-kit/base';

/** Three names side by side have little room, so each may go on in a second line. */
export const PodiumName = (props: TextProps) => <Text weight="600" align="center" numberOfLines={2} {...props} />;
