import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { MainToolbar, PrimaryMenu, PrimaryMenuFn, ProfileButton, SecondaryMenu, SecondaryTabMenu } from '..';
import type { GalleryEntry } from './GalleryEntry';

const titles = ['Eğitim', 'Saha', 'Satış', 'Müşteri memnuniyeti'];
const groups = titles.map((title, index) => ({ value: index + 1, title, count: index * 7 }));
const longOnes = [
  { value: 1, title: 'Tamamlanmayanlar' },
  { value: 2, title: 'Değerlendirilmeyenlerimiz' },
  { value: 3, title: 'Kazandıklarım' },
];
const cities = Array.from({ length: 24 }, (_, index) => ({ value: index + 1, title: `${index + 1}. bölge müdürlüğü` }));

function useSelection() {
  const [active, setActive] = useState<unknown>(1);
  return {
    valueMember: 'value',
    titleMember: 'title',
    activeItemValue: active,
    onItemSelected: (item: { value: number }) => setActive(item.value),
  };
}

export const menuEntries: GalleryEntry[] = [
  {
    title: 'PrimaryMenu: some, long captions, many with a search field, one, none',
    render: function DropDowns() {
      const model = useSelection();
      return (
        <View>
          <PrimaryMenu items={groups} {...model} />
          <PrimaryMenu items={longOnes} {...model} activeItemValue={2} />
          <PrimaryMenu items={cities} showSearch placeholderText="Bölge" {...model} />
          <PrimaryMenu items={groups.slice(0, 1)} showSingleItem {...model} />
          <PrimaryMenuFn items={[]} {...model} />
        </View>
      );
    },
  },
  {
    title: 'SecondaryMenu: with counts, two, long captions',
    render: function Pills() {
      const model = useSelection();
      return (
        <View>
          <SecondaryMenu items={groups} countMember="count" {...model} />
          <SecondaryMenu items={groups.slice(0, 2)} {...model} />
          <SecondaryMenu items={longOnes} {...model} />
          <SecondaryMenu items={longOnes.slice(0, 2)} {...model} />
        </View>
      );
    },
  },
  {
    title: 'SecondaryTabMenu: three, two, long captions',
    render: function Segments() {
      const model = useSelection();
      return (
        <View style={styles.stack}>
          <SecondaryTabMenu items={groups.slice(0, 3)} {...model} />
          <SecondaryTabMenu items={groups.slice(0, 2)} {...model} />
          <SecondaryTabMenu items={longOnes} {...model} />
          <SecondaryTabMenu items={longOnes.slice(0, 2)} {...model} />
        </View>
      );
    },
  },
  {
    title: 'MainToolbar: with and without its two buttons; ProfileButton',
    render: function Toolbars() {
      const [active, setActive] = useState(0);
      return (
        <View style={styles.stack}>
          <View style={styles.band}>
            <MainToolbar
              user={{ Name: 'Ayşe Yılmaz' }}
              hasUnread="true"
              activeIndex={active}
              onButtonClick={setActive}
            />
          </View>
          <View style={styles.band}>
            <MainToolbar user={{ Name: 'Muvaffakiyetnur Çetinkayaoğulları' }} hideButtons />
          </View>
          <ProfileButton imageUrl="/pictures/people/ayse.svg" />
        </View>
      );
    },
  },
];

const styles = StyleSheet.create({
  stack: { gap: 16 },
  band: { height: 108, overflow: 'hidden' },
});
