import { useState } from 'react';
import { View } from 'react-native';
import { focusedScreen } from '#/data/core';
import type { Commessage } from '#/data/records';
import { Button, Text } from '#/ui-kit/base';
import type { GalleryEntry } from '#/ui-kit/gallery/GalleryEntry';
import { MottoList } from './mottos/MottoList';
import { popUpAnnouncement } from './popups/popUpAnnouncement';
import { popUpNotifications } from './popups/popUpNotifications';
import { Announcements, type AnnouncementsProps } from './stories/Announcements';

const aPicture = (CommessageId: number, Name: string, more: Partial<Commessage> = {}): Commessage => ({
  CommessageId,
  Name,
  Description: `<p>${Name} hakkında <b>birkaç söz</b>.</p>`,
  MediaUrl: `/pictures/stories/${CommessageId}.svg`,
  MediaType: 'IMG',
  ...more,
});

const stories = [
  aPicture(1, 'Yeni mağaza', {
    ReporterUserUId: 'u1',
    ReporterType: 'USR',
    ReporterUser: { PartyUId: 'u1', Name: 'Ayşe' },
  }),
  aPicture(2, 'Kayıp resim', { MediaUrl: '/pictures/nowhere/2.svg' }),
  aPicture(3, 'Kısa film', { MediaUrl: '/pictures/videos/3.mp4', MediaType: 'VID' }),
  aPicture(4, 'Ayın ekibi', { MediaUrl: '/pictures/stories/team.svg', ActionLink: 'brellium://main/missions' }),
];
const mottos = ['team_Stronger_together', 'summit_Small steps,_big goals'].map((words, index) =>
  aPicture(index, words, { MediaUrl: `/pictures/mottos/${words}.svg` }),
);

function Stories(appearance: Partial<AnnouncementsProps>) {
  const [open, setOpen] = useState<Commessage | null>(null);
  return (
    <View>
      <Announcements
        {...appearance}
        announcements={stories}
        userInfo={{ PartyUId: 'u1' }}
        onChangeAnnouncement={setOpen}
      />
      <Text>{open ? `Açık: ${open.Name}` : 'Kapalı'}</Text>
    </View>
  );
}

export const feedEntries: readonly GalleryEntry[] = [
  { title: 'Stories', render: () => <Stories showUserInfo /> },
  { title: 'Stories as articles', render: () => <Stories showOnePage showSingleProgress readIds={[1]} /> },
  { title: 'No stories', render: () => <Announcements announcements={[]} /> },
  { title: 'Mottos', render: () => <MottoList mottos={mottos} showArrow /> },
  {
    title: 'Popups',
    render: () => (
      <View style={{ gap: 8 }}>
        <Button title="New notifications" onPress={() => popUpNotifications(stories, focusedScreen())} />
        <Button title="A new announcement" onPress={() => popUpAnnouncement(stories, () => undefined)} />
      </View>
    ),
  },
];
