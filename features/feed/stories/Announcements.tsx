import { type ReactNode, useEffect, useState } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { isSameId } from '#/data/core';
import type { Commessage, Id, PagedResult, User } from '#/data/records';
import { preloadImages } from '#/ui-kit/base';
import { connectSlice } from '#/ui-kit/connectSlice';
import { StoryBar, type StoryBarLooks } from './StoryBar';
import { currentStories, unreadFirst } from './storyRules';
import { StoryViewer, type StoryViewerLooks } from './StoryViewer';

export interface AnnouncementsProps extends StoryBarLooks, StoryViewerLooks {
  announcements?: readonly Commessage[] | null;
  /** Stories that have been seen; they go to the end. */
  readIds?: readonly Id[];
  /** The signed-in person, who can change stories of their own. */
  userInfo?: User | null;
  isLoading?: boolean;
  /** Drawn before the first story. */
  firstItem?: ReactNode;
  /** Gets each story that opens, also by itself, and null when the stories close. */
  onChangeAnnouncement?: (story: Commessage | null) => void;
  containerStyle?: StyleProp<ViewStyle>;
}

/** Announcements as stories: a bar of previews, and the viewer that one of them opens. */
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
  /** Past the last story the viewer closes; before the first one nothing happens. */
  const open = (index: number) => {
    if (index < 0) return;
    const story = stories[index];
    if (!story) return close();
    setOpenId(story.CommessageId);
    onChangeAnnouncement?.(story);
  };

  const openIndex = stories.findIndex(({ CommessageId }) => isSameId(CommessageId, openId));
  // The open story has come to its end, or a new list does not have it any more.
  const isGone = openId !== null && openIndex < 0;
  useEffect(() => {
    if (isGone) close();
    // eslint-disable-next-line react-hooks/exhaustive-deps -- close is new at every drawing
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
