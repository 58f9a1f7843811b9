import { View } from 'react-native';
import type { DuelInvitation } from '#/data/records';
import type { GalleryEntry } from '#/ui-kit/gallery/GalleryEntry';
import { DuelNotification } from './banner/DuelNotification';
import { DuelInvitationItem } from './start/DuelFriendList';

const rival = { PartyUId: 'u3', Name: 'Kemal Sönmez' };
const asked: DuelInvitation = { FormId: 1, PartyUId: 'u3', Party: rival, Status: 'PND' };
const accepted: DuelInvitation = { ...asked, PartyUId: 'u1', Status: 'WTG' };

export const duelEntries: readonly GalleryEntry[] = [
  ...[asked, accepted].map((request) => ({
    title: `DuelNotification: ${request === asked ? 'asked' : 'accepted'}`,
    render: () => (
      <View style={{ height: 180, overflow: 'hidden' }}>
        <DuelNotification forms={[request]} checkDuelForms={() => undefined} />
      </View>
    ),
  })),
  { title: 'DuelInvitationItem', render: () => <DuelInvitationItem /> },
];
