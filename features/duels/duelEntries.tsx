import { View } from 'react-native';
import type { DuelInvitation } from '#/data/records';
import type { GalleryEntry } from '#/ui-kit/gallery/GalleryEntry';
import { DuelNotification } from './banner/DuelNotification';
import { DuelInvitationItem } from './start/DuelFriendList';

const rival = { PartyUId: 'u3', Name: 'Kemal Sönmez' };
const received: DuelInvitation = { FormId: 1, PartyUId: 'u3', Party: rival, Status: 'PND' };
const accepted: DuelInvitation = { ...received, PartyUId: 'u1', Status: 'WTG' };

export const duelEntries: readonly GalleryEntry[] = [
  ...[received, accepted].map((request) => ({
    title: `DuelNotification: ${request === received ? 'received' : 'accepted'}`,
    render: () => (
      <View style={{ height: 180, overflow: 'hidden' }}>
        <DuelNotification forms={[request]} checkDuelForms={() => undefined} />
      </View>
    ),
  })),
  { title: 'DuelInvitationItem', render: () => <DuelInvitationItem /> },
];
