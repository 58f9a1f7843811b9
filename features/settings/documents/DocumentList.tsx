import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { myCommunicationAction } from '#/data/communication';
import type { Commessage, HashtagEntry, PagedResult } from '#/data/records';
import { links } from '#/platform/links';
import { Icon, List, Skeleton, Text, Touchable } from '#/ui-kit/base';
import { connectSlice } from '#/ui-kit/connectSlice';
import { navigate } from '#/ui-kit/navigation';
import { EmptyPicture } from '#/ui-kit/pictures';
import { t, useLanguage } from '#/ui-kit/texts';
import { useTheme } from '#/ui-kit/theme';
import { EmptyState } from '#/ui-kit/widgets/EmptyState';

interface DocumentListProps {
  hashtags: HashtagEntry[] | null;
  /** The documents of the expanded topic. */
  hashtagCommessages: PagedResult<Commessage> | null;
  isLoading?: boolean;
  onHashtagClick: (hashtag: string) => void;
}

function DocumentList({ hashtags, hashtagCommessages, isLoading, onHashtagClick }: DocumentListProps) {
  const { Colors } = useTheme();
  useLanguage();
  const [activeName, setActiveName] = useState<string | null>(null);
  const toggle = (name: string) => {
    const isOpen = name === activeName;
    setActiveName(isOpen ? null : name);
    if (!isOpen) onHashtagClick(name);
  };
  return (
    <View style={styles.screen}>
      <List
        items={hashtags}
        keyExtractor={({ Hashtag }) => Hashtag}
        renderItem={({ item: { Hashtag } }) => {
          const isOpen = Hashtag === activeName;
          const handlePress = () => toggle(Hashtag);
          return (
            <View style={styles.topic}>
              <Touchable aria-expanded={isOpen} onPress={handlePress} style={styles.header}>
                <Text weight="700" style={styles.name}>
                  {Hashtag}
                </Text>
                <Icon outline={isOpen ? 'chevron-up' : 'chevron-down'} size={24} />
              </Touchable>
              {isOpen && (
                <Touchable
                  role="none"
                  activeOpacity={1}
                  onPress={handlePress}
                  style={[styles.documents, { backgroundColor: Colors.DefaultBackground }]}
                >
                  <TopicDocuments page={hashtagCommessages} isLoading={isLoading} />
                </Touchable>
              )}
            </View>
          );
        }}
        isLoading={isLoading}
        loading={<Placeholders />}
        empty={<EmptyState title={null} description={t('documents_empty_state')} svg={<EmptyPicture />} />}
        contentStyle={styles.list}
      />
    </View>
  );
}

const TopicDocuments = ({ page, isLoading }: { page: PagedResult<Commessage> | null; isLoading?: boolean }) => (
  <List
    items={page?.Data}
    page={page}
    loadsAllPages
    scrollEnabled={false}
    isLoading={isLoading}
    loading={<Skeleton width="60%" height={24} />}
    keyExtractor={({ CommessageId }) => CommessageId}
    renderItem={({ item: document }) => (
      <View style={styles.document}>
        <Text style={styles.name}>{document.Name}</Text>
        <Touchable
          aria-label={`${t('open_document')}: ${document.Name}`}
          hitSlop={10}
          onPress={() => openDocument(document)}
        >
          <Icon outline="download" size={24} color="PrimaryColor" />
        </Touchable>
      </View>
    )}
  />
);

function openDocument({ MediaUrl, MediaType, ActionLink, Name }: Commessage) {
  if (MediaUrl && MediaType === 'PDF') return navigate('PDFView', { url: MediaUrl, title: Name });
  const address = (MediaType && MediaUrl) || ActionLink;
  return address ? links.open(address) : undefined;
}

const Placeholders = () => (
  <>
    {[0, 1, 2, 3].map((row) => (
      <View key={row} style={styles.header}>
        <Skeleton width={36} height={36} />
        <Skeleton width="70%" height={20} />
      </View>
    ))}
  </>
);

export const createCurrentUserDocuments = connectSlice(
  DocumentList,
  ['hashtags', 'hashtagCommessages'],
  ({ sendRequest }) => ({
    onHashtagClick: (hashtags: string) =>
      void sendRequest(myCommunicationAction.loadCurrentUserCommessages, {
        commessageUTypes: 'DOC',
        hashtags,
        PageSize: 100,
      }),
  }),
);

const styles = StyleSheet.create({
  screen: { flex: 1 },
  list: { padding: 16 },
  topic: { marginBottom: 10 },
  header: { minHeight: 52, flexDirection: 'row', alignItems: 'center', gap: 10 },
  name: { flex: 1 },
  documents: { borderRadius: 8, paddingHorizontal: 12, paddingVertical: 4 },
  document: { minHeight: 48, flexDirection: 'row', alignItems: 'center', gap: 10 },
});
