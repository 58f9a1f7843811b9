/*
 * Draws the frame that gauge and neighbor pages share: a card with an optional background picture,
 * and a description under it. The presence of `onPress` decides whether the card is a button or a
 * plain view, and both get the same style and content. The description also affects the card's
 * height, through `usePageSizes`.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import type { ParamDefinition } from '#/data/records';
import { Image, Text, Touchable } from '#/ui-kit/base';
import { useTheme } from '#/ui-kit/theme';
import { cardMargin, cardPadding, descriptionHeight, usePageSizes } from './pageSizes';

interface PageCardProps {
  eventName: string;
  eventParams?: object;
  onPress?: () => void;
  /** Text below the card. Null leaves no space for it. */
  description: string | null;
  /** The tenant's settings. `MissionCard` can name a background picture. */
  params?: readonly ParamDefinition[] | null;
  children: ReactNode;
}

/** The card on each page of the carousel. */
export function PageCard({ eventName, eventParams, onPress, description, params, children }: PageCardProps) {
  const { Colors, Elevation, Space } = useTheme();
  // Only null gives up the space for the description. An empty string keeps it, so a level without
  // a description lines up with the others.
  const { card } = usePageSizes(description !== null);
  // Undefined if the settings haven't loaded or don't name a picture. The card then shows its
  // plain background.
  const picture = params?.find(({ Name }) => Name === 'MissionCard')?.Value;
  const border = Colors.PrimaryLinearGradientStartColor;
  // Later styles win. A card that can be pressed or has a picture is raised, and others get a gray
  // outline, but a border color from the theme comes last and replaces that outline.
  const appearance = [
    styles.card,
    onPress || picture ? Elevation.Level4 : { borderWidth: 1, borderColor: Colors.GrayBackground },
    { height: card, borderRadius: Space.MidSmall, backgroundColor: Colors.DefaultBackground },
    !!border && { borderWidth: 1, borderColor: border },
  ];
  // The picture comes first and is positioned absolutely, so the children are drawn over it and it
  // takes no room from them.
  const content = (
    <>
      {!!picture && (
        <Image
          source={picture}
          placeholder={<View />}
          style={[StyleSheet.absoluteFill, { borderRadius: Space.MidSmall }]}
        />
      )}
      {children}
    </>
  );
  return (
    <View>
      {onPress ? (
        <Touchable
          eventName={eventName}
          eventParams={eventParams}
          activeOpacity={1}
          onPress={onPress}
          style={appearance}
        >
          {content}
        </Touchable>
      ) : (
        <View testID={eventName} style={appearance}>
          {content}
        </View>
      )}
      {description !== null && (
        <View style={styles.description}>
          {!!description && (
            <Text
              size="SmallSize"
              weight="700"
              align="center"
              numberOfLines={2}
              testID="index_Home_Mission_Description"
            >
              {description}
            </Text>
          )}
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  card: { margin: cardMargin, padding: cardPadding },
  description: { minHeight: descriptionHeight, paddingHorizontal: 12, paddingTop: 6 },
});
