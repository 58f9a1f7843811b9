import { View } from 'react-native';
import type { Commessage } from '#/data/records';
import type { GalleryEntry } from '#/ui-kit/gallery/GalleryEntry';
import { Drawing } from '#/ui-kit/pictures';
import { HelpList, type IHelpListProps } from './help/HelpList';

const questions = ['Market', 'Market', 'Görevler'].map((HashTag, index): Commessage => ({
  CommessageId: index + 1,
  Name: `Soru ${index + 1}`,
  Description: `<p>Cevap <b>${index + 1}</b></p>`,
  HashTag,
}));

const Help = (appearance: Partial<IHelpListProps>) => (
  <View style={{ height: 360 }}>
    <HelpList faqs={questions} {...appearance} />
  </View>
);

export const settingsEntries: readonly GalleryEntry[] = [
  {
    title: 'HelpList in other looks',
    render: () => (
      <Help
        searchStyle={{ marginHorizontal: 0 }}
        searchInputStyle={{ fontWeight: '700' }}
        secondaryMenuProps={{ containerStyle: { backgroundColor: 'transparent' } }}
        itemStyle={{ borderRadius: 0 }}
        activeItemStyle={{ borderColor: '#0084FF' }}
        headerStyle={{ minHeight: 64 }}
        activeHeaderStyle={{ backgroundColor: '#CCE6FF' }}
        descriptionStyle={{ fontStyle: 'italic' }}
      />
    ),
  },
  {
    title: 'HelpList without questions',
    render: () => (
      <Help faqs={[]} renderSvg={() => <Drawing name="feedback" size={80} />} emptyStateProps={{ title: 'Soru yok' }} />
    ),
  },
];
