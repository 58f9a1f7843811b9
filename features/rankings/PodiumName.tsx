import type { StyleProp, TextStyle } from 'react-native';
import type { LeaderboardEntry } from '#/data/records';
import { Text, type TextProps } from '#/ui-kit/base';
import { nameOfParty } from './arrangeRows';

interface Props extends Pick<TextProps, 'size'> {
  row: LeaderboardEntry;
  style?: StyleProp<TextStyle>;
}

/** Who stands there. Three names side by side have little room, so each may go on in a second line. */
export function PodiumName({ row, ...looks }: Props) {
  return (
    <Text weight="600" align="center" numberOfLines={2} {...looks}>
      {nameOfParty(row)}
    </Text>
  );
}
