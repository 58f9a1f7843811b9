/*
 * Fills the place of a list without rows with a picture and up to two lines of text. It first asks
 * `useErrorRetry` for a retry function and, if there is one, hands over to `LoadFailure` instead.
 * Otherwise it settles the texts, picks one picture and passes the first text with any words to
 * `AnnounceDelayed`.
 */
import type { ReactNode } from 'react';
import { type ImageStyle, type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';
import { type AnimationScene, Lottie } from '../animations';
import { Image } from '../base/Image';
import { Text } from '../base/Text';
import { EmptyPicture } from '../pictures/EmptyPicture';
import { useErrorRetry } from '../loadStatus';
import { t, useLanguage } from '../texts';
import { useTheme } from '../theme';
import { LoadFailure } from './LoadFailure';
import { AnnounceDelayed } from './Announce';

export interface IEmptyStateProps {
  /** The picture. Without `lottie`, `svg` or `image`, it shows a default one. */
  lottie?: AnimationScene;
  svg?: ReactNode;
  image?: string;
  /** Null hides the line. If left out, it shows a default text. */
  title?: string | null;
  description?: string | null;
  containerStyle?: StyleProp<ViewStyle>;
  /**
   * Applies to `lottie` and `image` only; an `svg` is rendered as it was passed.
   */
  imageStyle?: StyleProp<ViewStyle>;
  textContainer?: StyleProp<ViewStyle>;
  headerStyle?: StyleProp<TextStyle>;
  descriptionStyle?: StyleProp<TextStyle>;
}

/** Shown in place of an empty list. If the request for its rows has failed, it shows a retry button instead. */
export function EmptyState({
  lottie,
  svg,
  image,
  title,
  description,
  containerStyle,
  ...appearance
}: IEmptyStateProps) {
  const { Space } = useTheme();
  // All hooks have to run before the early return below, since React needs the same hooks in each
  // render.
  const retry = useErrorRetry();
  useLanguage();
  if (retry) return <LoadFailure onRetry={retry} />;

  // Only undefined selects the default text. Null passes through, so that the line is left out
  // further down.
  const heading = title === undefined ? t('empty_state_title') : title;
  const text = description === undefined ? t('empty_state_description') : description;

  // If several pictures are passed, `lottie` wins over `svg`, and `svg` over `image`.
  const renderPicture = () => {
    if (lottie) return <Lottie source={lottie} loop autoPlay style={[styles.picture, appearance.imageStyle]} />;
    if (svg) return svg;
    if (!image) return <EmptyPicture />;
    const style = [styles.picture, appearance.imageStyle] as StyleProp<ImageStyle>;
    return <Image source={image} contentFit="contain" placeholder={<View />} style={style} />;
  };

  // With a null title and the description "No results", the description is announced. If both are
  // null or blank, `AnnounceDelayed` gets undefined.
  return (
    <View style={[styles.container, containerStyle]}>
      {renderPicture()}
      <AnnounceDelayed>{[heading, text].find((words) => words?.trim()) ?? undefined}</AnnounceDelayed>
      <View style={[styles.texts, { marginTop: Space.Medium, gap: Space.MidSmall }, appearance.textContainer]}>
        {!!heading && (
          <Text size="HeaderSize" weight="700" align="center" style={appearance.headerStyle}>
            {heading}
          </Text>
        )}
        {text !== null && (
          <Text size="TextFieldSize" color="SecondaryTextColor" align="center" style={appearance.descriptionStyle}>
            {text}
          </Text>
        )}
      </View>
    </View>
  );
}

/**
 * The picture's minimum height counts in containers lower than 480: at 400, a quarter would be
 * 100, so it gets 120.
 */
const styles = StyleSheet.create({
  container: { flex: 1, width: '100%', minHeight: 280, alignItems: 'center', justifyContent: 'center' },
  picture: { width: '80%', height: '25%', minHeight: 120 },
  texts: { width: '80%' },
});
