import { StackActions } from '@react-navigation/native';
import { ScrollView, StyleSheet, View } from 'react-native';
import { NativeLoader } from '#/data/core';
import type { ScreenProps } from '#/shell/routes/ScreenProps';
import { useScreenSize } from '#/platform/screen';
import { Button, Text } from '#/ui-kit/base';
import { HtmlView } from '#/ui-kit/html/HtmlView';
import { navigate } from '#/ui-kit/navigation';
import { dateText } from '#/ui-kit/texts';
import { useTheme } from '#/ui-kit/theme';
import { useContestColor } from '../useContestColor';
import { acceptTerms } from './acceptedTerms';

/** The terms of a contest, which users accept before they submit their first outfit. */
export class Specification extends NativeLoader<ScreenProps<'Specification'>> {
  override renderContent() {
    return <Terms {...this.props} />;
  }
}

function Terms({ navigation, route }: ScreenProps<'Specification'>) {
  const { Colors } = useTheme();
  const { height } = useScreenSize();
  const color = useContestColor();
  if (!route.params) return null;
  const { item, isFinished, hasJoined } = route.params;

  const accept = () => {
    acceptTerms(item);
    // Replace the terms, so that going back from the outfits doesn't show them again.
    if (isFinished || hasJoined) {
      navigation.dispatch(StackActions.replace('Combination', { topic: item, isFinished, hasJoined }));
    } else navigate('ShareCombination', { topic: item });
  };
  return (
    <View style={styles.screen}>
      <ScrollView contentContainerStyle={styles.content}>
        <View style={[styles.panel, { minHeight: height, backgroundColor: Colors.LightGray }]}>
          <Text size="SmallSize">{dateText(item.BeginTime, 'DD MMMM YYYY, HH:mm')}</Text>
          <HtmlView
            html={item.Specification}
            color="SecondaryTextColor"
            backgroundColor={Colors.LightGray}
            textStyle={styles.centered}
          />
        </View>
      </ScrollView>
      <Button title="Kabul Ediyorum" color={color} onPress={accept} style={styles.accept} />
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1 },
  content: { padding: 16 },
  panel: { gap: 12, marginBottom: 80, padding: 16, borderRadius: 16 },
  centered: { textAlign: 'center' },
  accept: { position: 'absolute', bottom: 20, left: 20, right: 20 },
});
