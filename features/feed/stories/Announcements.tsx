import { type ReactNode, useEffect, useState } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { isSameId } from '#/data/core';
import type { Commessage, Id, PagedResult, User } from '#/data/records';
import { preloadImages } from '#/ui-kit/base';
import { connectSlice } from '#/ui-kit/connectSlice';
import { StoryBar, type StoryBarAppearance } from './StoryBar';
import { currentStories, unreadFirst } from './storyRules';
import { StoryViewer, type StoryViewerAppearance } from './StoryViewer';

export interface AnnouncementsProps extends StoryBarAppearance, StoryViewerAppearance {
  announcements?: readonly Commessage[] | null;
  /** Stories that the user has seen. They move to the end. */
  readIds?: readonly Id[];
  /** The signed-in user, who can edit their own stories. */
  userInfo?: User | null;
  isLoading?: boolean;
  firstItem?: ReactNode;
  /** Called with each story that opens, also by itself, and with null when the viewer closes. */
  onChangeAnnouncement?: (story: Commessage | null) => void;
  containerStyle?: StyleProp<ViewStyle>;
}

/** Shows announcements as a bar of stories. A press opens them in the viewer. */
export function Announcements(props: AnnouncementsProps) {
  const { announcements, readIds, onChangeAnnouncement } = props;
  const stories = currentStories(unreadFirst(announcements ?? [], readIds));
  const [openId, setOpenId] = useState<Id | null>(null);

  useEffect(() => {
    const pictures = announcements?.flatMap(({ MediaUrl, MediaType }) => (MediaType !== 'VID' && MediaUrl) || []) ?? [];
    if (pictures.length) preloadImages(pictures, 'mobile');
  }, [announcements]);

  const close = () => {
    setOpenId(null);
    onChangeAnnouncement?.(null);
  };
  /** Closes the viewer after the last story, and does nothing before the first one. */
  const open = (index: number) => {
    if (index < 0) return;
    const story = stories[index];
    if (!story) return close();
    setOpenId(story.CommessageId);
    onChangeAnnouncement?.(story);
  };

  const openIndex = stories.findIndex(({ CommessageId }) => isSameId(CommessageId, openId));
  // The open story has expired, or a refetched list no longer contains it.
  const isGone = openId !== null && openIndex < 0;
  useEffect(() => {
    if (isGone) close();
    // eslint-disable-next-line react-hooks/exhaustive-deps -- close changes on every render
  }, [isGone]);

  return (
    <View style={props.containerStyle} pointerEvents={stories.length ? 'auto' : 'none'}>
      <StoryBar {...props} stories={stories} onOpen={open} />
      {openIndex >= 0 && (
        <StoryViewer {...props} stories={stories} openIndex={openIndex} onOpen={open} onClose={close} />
      )}
    </View>
  );
}

export const createCurrentUserAnnouncements = connectSlice(Announcements, {
  announcements: 'announcements',
  userInfo: 'authInfo',
});

interface ShortsSlice {
  shorts: PagedResult<Commessage> | null;
  authInfo?: User | null;
}

export const createCurrentUserShorts = connectSlice(Announcements, ({ shorts, authInfo }: ShortsSlice) => ({
  announcements: shorts?.Data,
  userInfo: authInfo,
}));
