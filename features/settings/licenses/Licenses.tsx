import { StyleSheet, View } from 'react-native';
import { NativeLoader } from '#/data/core';
import type { ScreenProps } from '#/shell/routes/ScreenProps';
import { Icon, List, Text, Touchable } from '#/ui-kit/base';
import { navigate } from '#/ui-kit/navigation';
import { t } from '#/ui-kit/texts';
import { useTheme } from '#/ui-kit/theme';
import { bundled, type License } from './bundled';

/** The packages in the app and their licenses. */
export class Licenses extends NativeLoader<ScreenProps<'Licenses'>> {
  override onOpen() {
    this.props.navigation.setOptions({ title: t('licences') });
  }

  override renderContent() {
    return <LicenseList />;
  }
}

function LicenseList() {
  return (
    <View style={styles.screen}>
      <List
        items={bundled}
        keyExtractor={(_license, index) => index}
        renderItem={({ item: license }) => <LicenseRow {...license} />}
        separator={Separator}
        contentStyle={styles.list}
      />
    </View>
  );
}

function LicenseRow({ name, version, licenseUrl }: License) {
  return (
    <Touchable onPress={() => navigate('WebPage', { url: licenseUrl, name })} style={styles.row}>
      <View style={styles.texts}>
        <Text size="TextFieldSize" color="PrimaryDarkColor" numberOfLines={1}>
          {name}
        </Text>
        <Text>{version}</Text>
      </View>
      <Icon outline="chevron-right" size={24} color="PrimaryDarkColor" />
    </Touchable>
  );
}

function Separator() {
  const { Colors } = useTheme();
  return <View style={{ height: 0.8, backgroundColor: Colors.GrayBackground }} />;
}

const styles = StyleSheet.create({
  screen: { flex: 1 },
  list: { paddingHorizontal: 16 },
  row: { minHeight: 56, flexDirection: 'row', alignItems: 'center', gap: 8, paddingVertical: 8 },
  texts: { flex: 1 },
});
