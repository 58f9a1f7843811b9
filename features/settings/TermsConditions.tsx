import { ScrollView, StyleSheet, View } from 'react-native';
import { NativeLoader } from '#/data/core';
import type { ScreenProps } from '#/shell/routes/ScreenProps';
import { Text } from '#/ui-kit/base';
import { HtmlView } from '#/ui-kit/html/HtmlView';
import { dateText, useLanguage } from '#/ui-kit/texts';
import { useTheme } from '#/ui-kit/theme';
import type { TermsConditionsParams } from './routes';

/** The conditions for taking part in a mission. */
export class TermsConditions extends NativeLoader<ScreenProps<'TermsConditions'>> {
  override renderContent() {
    return <Terms {...this.props.route.params} />;
  }
}

function Terms({ Specification, BeginTime }: TermsConditionsParams) {
  const { Colors, Elevation } = useTheme();
  useLanguage();
  return (
    <ScrollView showsVerticalScrollIndicator={false} contentContainerStyle={styles.page}>
      <View style={[styles.card, Elevation.Level2, { backgroundColor: Colors.DefaultBackground }]}>
        <Text size={12} color="SecondaryTextColor">
          {dateText(BeginTime, 'DD MMM YYYY , HH:mm')}
        </Text>
        <HtmlView html={Specification} size={16} textStyle={styles.text} />
      </View>
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  page: { padding: 16 },
  card: { gap: 8, padding: 16, borderRadius: 12 },
  text: { lineHeight: 24 },
});
