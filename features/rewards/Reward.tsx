import { type ImageStyle, type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';
import type { RewardDefinition, UserReward } from '#/data/records';
import { Image, pictureAddress, Skeleton, Text, Touchable } from '#/ui-kit/base';
import { Dialog, show } from '#/ui-kit/dialog';
import { plainTextOf } from '#/ui-kit/html/plainTextOf';
import { dateText } from '#/ui-kit/texts/dateText';
import { t } from '#/ui-kit/texts';
import { CountMark } from './CountMark';

/** A reward from the catalog, or one that a user has. */
export type AnyReward = RewardDefinition | UserReward;

export interface IRewardProps {
  reward?: AnyReward | null;
  showPlaceholder?: boolean;
  imageSize?: number;
  fontSize?: number;
  singleLine?: boolean;
  hideName?: boolean;
  /** "allReward" also shows the count and the date. */
  type?: 'allReward';
  date?: string;
  /** A press shows the reward's details. */
  showDetail?: boolean;
  showDate?: boolean;
  showShare?: boolean;
  share?: (reward: AnyReward) => void;
  onRewardSelect?: (reward: AnyReward) => void;
  /** Replaces the dialog with the details. Needs `showDetail`. */
  onPressReward?: (reward: AnyReward) => unknown;
  containerStyle?: StyleProp<ViewStyle>;
  imageStyle?: StyleProp<ImageStyle>;
  titleStyle?: StyleProp<TextStyle>;
}

function detailText(reward: AnyReward, showDate?: boolean): string {
  const text = plainTextOf(reward.Description);
  const date = showDate && 'WinTime' in reward ? dateText(reward.WinTime, 'DD/MM/YYYY') : '';
  return date ? `${text}\n\nKazanım Tarihi\n${date}` : text;
}

type DetailProps = Pick<IRewardProps, 'showDate' | 'showShare' | 'share'>;

/** Shows the details of a reward in a dialog. */
export function showDetails(reward: AnyReward, { showDate, showShare, share }: DetailProps = {}): void {
  show({
    title: reward.Name,
    text: detailText(reward, showDate),
    buttons: {
      negativeButton: { text: t('dialog_close_upper') },
      positiveButton: showShare ? { text: 'Paylaş', onPress: () => share?.(reward) } : null,
    },
    reward: {
      picture: reward.ImageUrl && pictureAddress(reward.ImageUrl),
      count: reward.RewardCount,
      valuesTitle: 'Kazandırdıkları',
      values: reward.ScoreInfos,
    },
  });
}

/** The picture and name of a badge, a purchase or a prize. */
export function Reward(props: IRewardProps) {
  const { reward, imageSize = 70, type, hideName, singleLine } = props;
  const size = { width: imageSize, height: imageSize };
  const isOwned = type === 'allReward';

  if (props.showPlaceholder) {
    return (
      <View style={[styles.tile, props.containerStyle]}>
        <Skeleton width={imageSize} height={imageSize} style={props.imageStyle as StyleProp<ViewStyle>} />
        {!hideName && (
          // The height of the name, so that nothing below jumps.
          <View style={styles.coming}>
            <Text size={props.fontSize ?? 12}>{'\u00A0'}</Text>
            <Skeleton width={imageSize} height={12} style={styles.bar} />
          </View>
        )}
      </View>
    );
  }

  const press = () => {
    if (!reward) return;
    props.onRewardSelect?.(reward);
    if (!props.showDetail || !Dialog.current) return;
    if (props.onPressReward) return props.onPressReward(reward);
    showDetails(reward, props);
  };
  const isPressable = !!props.showDetail || !!props.onRewardSelect;
  const address = reward?.ImageUrl;
  return (
    <Touchable
      eventName={isPressable ? `reward_${reward?.RewardUType ?? ''}_${reward?.RewardUId ?? ''}` : undefined}
      role={isPressable ? 'button' : 'none'}
      disabled={!isPressable}
      // Without the name, there is nothing to read.
      accessible={isPressable || !hideName}
      onPress={press}
      style={[styles.tile, props.containerStyle]}
    >
      <View>
        <Image
          source={address}
          // Pictures with a relative address are the portal's own, which exist in one size only.
          mode={address?.startsWith('/') ? undefined : 'mobile'}
          contentFit="contain"
          priority="high"
          style={[size, props.imageStyle]}
        />
        {isOwned && <CountMark count={reward?.RewardCount} style={styles.count} />}
      </View>
      {isOwned ? (
        <>
          <Text align="center" numberOfLines={singleLine ? 1 : 2}>
            {reward?.Name}
          </Text>
          <Text size="SmallSize" align="center">
            Kazanım
          </Text>
          <Text size="SmallSize" align="center">
            {props.date}
          </Text>
        </>
      ) : (
        !hideName && (
          <Text
            size={props.fontSize ?? 12}
            weight="700"
            align="center"
            numberOfLines={singleLine ? 1 : 2}
            style={props.titleStyle}
          >
            {reward?.Name}
          </Text>
        )
      )}
    </Touchable>
  );
}

const styles = StyleSheet.create({
  tile: { alignItems: 'center', gap: 6 },
  coming: { justifyContent: 'center' },
  bar: { position: 'absolute' },
  // Overlaps the corner of the picture, whatever the tile's width.
  count: { top: 0, right: -10 },
});
