import { StyleSheet, View } from 'react-native';
import { Lottie } from '../animations';
import { bestOfMonth } from '../animations/bestOfMonth';
import { Text } from '../base';
import { Drawing, type DrawingName, EmptyPicture, Picture, FullScreenPicture } from '../pictures';
import { type EmptyName, emptyScenes } from '../pictures/emptyScenes';
import { pictureNames } from '../pictures/Picture';
import { shapes } from '../pictures/shapes';
import { useTheme } from '../theme';
import type { GalleryEntry } from './GalleryEntry';

const emptyNames = Object.keys(emptyScenes) as EmptyName[];
const drawingNames = Object.keys(shapes) as DrawingName[];

export const pictureEntries: GalleryEntry[] = [
  {
    title: 'Drawing',
    render: function Drawings() {
      const { Colors } = useTheme();
      return (
        <View style={styles.grid}>
          {drawingNames.map((name) => (
            <View key={name} style={styles.cell}>
              <View style={styles.row}>
                <Drawing name={name} size={30} />
                <Drawing
                  name={name}
                  size={30}
                  fillStroke={Colors.PrimaryDarkColor}
                  fillSecondary={Colors.AccentColor}
                />
                <Drawing name={name} size={20} fill={Colors.PrimaryColor} isFilled />
              </View>
              <Text size="MinSize">{name}</Text>
            </View>
          ))}
        </View>
      );
    },
  },
  {
    title: 'Picture',
    render: () => (
      <View style={styles.grid}>
        {pictureNames.map((name) => (
          <View key={name} style={styles.wide}>
            <Picture name={name} size={110} />
            <Text size="MinSize">{name}</Text>
          </View>
        ))}
      </View>
    ),
  },
  {
    title: 'EmptyPicture',
    render: () => (
      <View style={styles.grid}>
        {emptyNames.map((name) => (
          <View key={name} style={styles.half}>
            <EmptyPicture name={name} />
          </View>
        ))}
      </View>
    ),
  },
  {
    title: 'FullScreenPicture',
    render: () => (
      <View style={styles.row}>
        {(['welcome', 'race', 'prizes', 'statistics'] as const).map((name) => (
          <View key={name} style={styles.page}>
            <FullScreenPicture name={name} />
          </View>
        ))}
      </View>
    ),
  },
  { title: 'Lottie: bestOfMonth', render: () => <Lottie source={bestOfMonth} autoPlay style={{ width: '60%' }} /> },
];

const styles = StyleSheet.create({
  grid: { flexDirection: 'row', flexWrap: 'wrap', rowGap: 10 },
  cell: { width: '33%', alignItems: 'center' },
  half: { width: '50%', alignItems: 'center' },
  wide: { width: '33%', alignItems: 'center', justifyContent: 'flex-end' },
  page: { flex: 1, height: 190 },
  row: { flexDirection: 'row', gap: 4, alignItems: 'center' },
});
