import { LinearGradient } from 'expo-linear-gradient';
import { type ReactNode, useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { from } from 'rxjs';
import type { Party, Post, Topic, User } from '#/data/records';
import { loadParty } from '#/features/rankings/loadParty';
import { useScreenSize } from '#/platform/screen';
import { Button, Image, Text } from '#/ui-kit/base';
import { closeDialog, Dialog, showSheet } from '#/ui-kit/dialog';
import { navigate } from '#/ui-kit/navigation';
import { UserImage } from '#/ui-kit/people/UserImage';
import { dateText } from '#/ui-kit/texts';
import { useLatest } from '#/ui-kit/useLatest';
import { useAsyncData } from '#/ui-kit/useAsyncData';
import { pictureOf } from '../pictureOf';
import { isAuthor, isFavourite, isVotingOpen, voteLimit } from '../votingRules';
import { UserList } from './UserList';

export interface CardDetailProps {
  item: Post | null;
  topic?: Topic;
  /** The signed-in user. */
  user?: User | null;
  isFinished?: boolean;
  hasJoined?: boolean;
  /** The number of votes that the user has given in this contest. */
  favCount?: number;
  showDetail?: boolean;
  /** Called after the sheet has closed. */
  close?: () => void;
  onSendFav?: (postUId: string) => void;
  onDeleteFav?: (postUId: string) => void;
}

/** Opens a sheet with the outfit, its author and voters, and buttons to vote or edit. */
export function CardDetail(props: CardDetailProps) {
  const { item, showDetail = false } = props;
  const latest = useLatest(props);
  useEffect(() => {
    const host = Dialog.current;
    if (!showDetail || !item || !host) return undefined;
    showSheet(item.Description ?? '', <OutfitSheet {...latest.current} item={item} />);
    const stop = host.watch(() => {
      if (host.isVisible()) return;
      stop();
      latest.current.close?.();
    });
    return stop;
  }, [showDetail, item, latest]);
  return null;
}

const OutfitSheet = ({ item, ...rest }: CardDetailProps & { item: Post }) => (
  <UserList postUId={item.PostUId ?? ''} above={<Outfit item={item} {...rest} />} />
);

function Outfit(props: CardDetailProps & { item: Post }) {
  const { item, topic, user, isFinished, hasJoined, favCount = 0, onSendFav, onDeleteFav } = props;
  const { height } = useScreenSize();
  const { Party: author, PostUId = '', Description } = item;
  const count = item.ChildrenInfo?.FavouriteCount ?? 0;
  const isOpen = isVotingOpen(topic);
  const canEdit = !isFinished && !!hasJoined && isAuthor(item, user);
  const closeAnd = (act: () => void) => () => {
    closeDialog();
    act();
  };
  return (
    <View style={[styles.box, { height: height * 0.6 }]}>
      <Image source={pictureOf(item)} style={StyleSheet.absoluteFill} />
      <LinearGradient colors={['transparent', '#000000CC']} style={styles.words}>
        {canEdit && (
          <Button title="Düzenle" onPress={closeAnd(() => navigate('ShareCombination', { topic, post: item }))} />
        )}
        {isOpen && !isFavourite(item) && favCount < voteLimit(topic) && (
          <Button title="Oy ver" eventName="savePostFavorite" onPress={closeAnd(() => onSendFav?.(PostUId))} />
        )}
        {isOpen && isFavourite(item) && (
          <Button title="Geri Al" eventName="deletePostFavorite" onPress={closeAnd(() => onDeleteFav?.(PostUId))} />
        )}
        {author && <Author party={author} />}
        <View style={styles.row}>
          <White>{count > 0 && `${count} Kişi bu kombini oyladı.`}</White>
          <White>{dateText(item.BeginTime, 'DD.MM.YYYY')}</White>
        </View>
        {!!Description && <White>{Description}</White>}
      </LinearGradient>
    </View>
  );
}

function Author({ party }: { party: Party }) {
  const { data: known } = useAsyncData(party.PartyUId, () => from(loadParty({ ...party, PartyUType: 'USR' })));
  const details = [known?.Taxonomies?.[0]?.Name, known?.Group?.DisplayName || known?.Group?.Name].filter(Boolean);
  return (
    <View style={styles.author}>
      <UserImage size={32} imageUrl={party.ImageUrl} />
      <View>
        <White>{party.Name}</White>
        {details.length > 0 && <White>{details.join(' · ')}</White>}
      </View>
    </View>
  );
}

const White = ({ children }: { children: ReactNode }) => (
  <Text size="SmallSize" color="#FFFFFF">
    {children}
  </Text>
);

const styles = StyleSheet.create({
  box: { justifyContent: 'flex-end', marginBottom: 12, borderRadius: 12, overflow: 'hidden' },
  words: { gap: 8, padding: 12, paddingTop: 48 },
  author: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  row: { flexDirection: 'row', justifyContent: 'space-between', gap: 8 },
});
