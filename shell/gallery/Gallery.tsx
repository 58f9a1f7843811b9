import '#/ui-kit/texts/laterTexts';
import { useEffect, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { Provider } from 'react-redux';
import { TenantConfiguration } from '#/config/tenants';
import { createScreenStore } from '#/data/core';
import { Text, Touchable } from '#/ui-kit/base';
import { changeLanguage, textLanguage, useLanguage } from '#/ui-kit/texts';
import { readableOn, themeConst, useTheme } from '#/ui-kit/theme';
import type { GalleryEntry } from '#/ui-kit/gallery/GalleryEntry';
import { galleryAreas } from './galleryAreas';

const themes = Object.entries(TenantConfiguration)
  .filter(([, config]) => typeof config === 'object' && 'Colors' in config)
  .map(([key]) => key);

// Some components send requests with the store of their screen.
const store = createScreenStore({});

interface GalleryProps {
  route: { params?: { area?: string } };
}

/** For developers: shows the components in any tenant's theme and in both languages. */
export function Gallery({ route }: GalleryProps) {
  const { AppTheme } = useTheme();
  const language = useLanguage();
  const [area, setArea] = useState(route.params?.area ?? 'Base');
  const entries = useEntries(area);

  const chooseTheme = (key: string) => {
    const currentLanguage = textLanguage();
    themeConst.restart();
    themeConst.reloadConfig(key);
    changeLanguage(currentLanguage);
  };

  return (
    <View style={styles.screen}>
      <Choices items={themes} active={AppTheme} onChoose={chooseTheme} />
      <View style={styles.row}>
        <Choices items={['tr', 'en']} active={language} onChoose={changeLanguage} />
        <Choices canShrink items={Object.keys(galleryAreas())} active={area} onChoose={setArea} />
      </View>
      <ScrollView contentContainerStyle={styles.entries} keyboardShouldPersistTaps="handled">
        {entries.map((entry, index, { length }) => (
          // Menus that open below a component must cover the entries that follow.
          <View key={`${area} ${entry.title}`} style={[styles.entry, { zIndex: length - index }]}>
            <Text size="SmallSize" weight="600" color="SecondaryTextColor">
              {entry.title}
            </Text>
            <Provider store={store}>
              <entry.render />
            </Provider>
          </View>
        ))}
      </ScrollView>
    </View>
  );
}

function useEntries(area: string): readonly GalleryEntry[] {
  const [loaded, setLoaded] = useState<{ area: string; entries: readonly GalleryEntry[] }>({ area: '', entries: [] });
  useEffect(() => {
    let isCurrent = true;
    galleryAreas()
      [area]?.()
      .then((entries) => isCurrent && setLoaded({ area, entries }));
    return () => {
      isCurrent = false;
    };
  }, [area]);
  return loaded.area === area ? loaded.entries : [];
}

interface ChoicesProps {
  items: string[];
  active: string;
  onChoose: (item: string) => void;
  canShrink?: boolean;
}

function Choices(props: ChoicesProps) {
  const { Colors } = useTheme();
  return (
    <ScrollView
      horizontal
      showsHorizontalScrollIndicator={false}
      style={[styles.strip, props.canShrink && styles.shrinking]}
    >
      {props.items.map((item) => {
        const fill = item === props.active ? Colors.PrimaryColor : Colors.GrayBackground;
        return (
          <Touchable
            key={item}
            eventName={`gallery_${item}`}
            onPress={() => props.onChoose(item)}
            style={[styles.choice, { backgroundColor: fill }]}
          >
            <Text size="SmallSize" color={readableOn(fill)}>
              {item}
            </Text>
          </Touchable>
        );
      })}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1 },
  row: { flexDirection: 'row', paddingBottom: 8 },
  shrinking: { flexShrink: 1 },
  strip: { flexGrow: 0, flexShrink: 0, paddingHorizontal: 8, paddingTop: 8 },
  choice: { borderRadius: 12, paddingHorizontal: 10, paddingVertical: 4, marginRight: 6 },
  entries: { padding: 16, gap: 20 },
  entry: { gap: 8 },
});
