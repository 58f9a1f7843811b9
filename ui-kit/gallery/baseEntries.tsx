import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button, Icon, Image, Input, List, ServerIcon, Skeleton, Text } from '..';
import type { GalleryEntry } from './GalleryEntry';

const wait = (ms: number) => new Promise((resolve) => setTimeout(resolve, ms));

export const baseEntries: GalleryEntry[] = [
  {
    title: 'Text',
    render: () => (
      <View>
        <Text size="HeaderHugeSize" weight="700">
          Şampiyon takım, İyi iş!
        </Text>
        <Text size="HeaderSize" weight="600">
          Yarı kalın 1.234.567
        </Text>
        <Text weight="500">Orta, ğüşıöç ĞÜŞİÖÇ</Text>
        <Text color="SecondaryTextColor">
          Normal ve <Text weight="700">içinde kalın</Text> bir söz
        </Text>
        <Text size="SmallSize" text="empty_state_description" />
      </View>
    ),
  },
  {
    title: 'Button',
    render: function Buttons() {
      const [isBusy, setBusy] = useState(false);
      const work = async () => {
        setBusy(true);
        await wait(1500);
        setBusy(false);
      };
      return (
        <View style={styles.stack}>
          <Button text="dialog_okay" eventName="primary" isBusy={isBusy} onPress={work} />
          <Button text="dialog_okay" variant="positive" />
          <Button text="dialog_close" variant="negative" />
          <Button text="dialog_close" variant="outline" />
          <Button text="dialog_close" variant="plain" />
          <Button text="dialog_okay" disabled />
        </View>
      );
    },
  },
  {
    title: 'Input',
    render: function Inputs() {
      const [value, setValue] = useState('');
      return (
        <View style={styles.stack}>
          <Input
            placeholderKey="menu_search"
            value={value}
            onChangeText={setValue}
            before={<Icon outline="magnify" size={20} />}
          />
          <Input title="E-posta" value="ayse@" error="Geçerli bir e-posta adresi yaz." onChangeText={() => {}} />
        </View>
      );
    },
  },
  {
    title: 'Icon',
    render: () => (
      <View style={styles.row}>
        <Icon name="trophy" size={24} color="PrimaryColor" />
        <Icon name="chevron-down" size={24} />
        <Icon outline="information-outline" size={24} color="AccentColor" />
        <Icon outline="account-group" size={24} color="SecondaryColor" />
        <ServerIcon name="shopping basket" size={24} color="ScoreIconColor" />
        <ServerIcon name="bluetooth" size={24} color="ScoreIconColor" />
      </View>
    ),
  },
  {
    title: 'Image: loading, missing',
    render: () => (
      <View style={styles.row}>
        <Image source="/pictures/rewards/watch.svg" mode="mobile" style={styles.picture} />
        <Image
          source={null}
          style={styles.picture}
          placeholder={<Icon name="user" size={32} color="SecondaryColor" />}
        />
        <Skeleton width={120} height={80} />
      </View>
    ),
  },
  {
    title: 'List of 10,000',
    render: () => (
      <List
        items={manyRows}
        keyExtractor={(row) => row}
        renderItem={({ item: row }) => (
          <View style={styles.line}>
            <Text>{row}</Text>
          </View>
        )}
        style={styles.list}
      />
    ),
  },
];

const manyRows = Array.from({ length: 10_000 }, (_, index) => `Satır ${index + 1}`);

const styles = StyleSheet.create({
  stack: { gap: 8 },
  row: { flexDirection: 'row', gap: 16, alignItems: 'center' },
  picture: { width: 80, height: 80, borderRadius: 12 },
  list: { height: 200 },
  line: { height: 48, justifyContent: 'center' },
});
