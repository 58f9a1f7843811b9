import dayjs from 'dayjs';
import type { Id, Post, PostMedia } from '#/data/records';
import { serverNow } from '#/platform/serverClock';
import type { ChosenPhoto } from '#/ui-kit/usePhotoUpload';

const mediaOf = (picture: Pick<PostMedia, 'MediaUrl' | 'ShortId'>): PostMedia => ({
  Ordinal: 1,
  MediaType: 'IMG',
  MediaUrl: picture.MediaUrl,
  ShortId: picture.ShortId,
});

const uploaded = ({ shortId }: ChosenPhoto) => mediaOf({ MediaUrl: shortId, ShortId: shortId });

export const newOutfit = (TopicId: Id, Description: string, picture: ChosenPhoto): Post => ({
  TopicId,
  Description,
  BeginTime: dayjs(serverNow()).format('YYYY-MM-DDTHH:mm:ss'),
  ReporterType: 'USR',
  Status: 'PUB',
  PostMedias: [uploaded(picture)],
});

/** Returns the user's outfit with its new description and, if one has been uploaded, its new picture. */
export function changedOutfit(post: Post, Description: string, picture: ChosenPhoto | null): Post {
  const old = post.PostMedias?.[0];
  const media = picture?.shortId ? uploaded(picture) : old && mediaOf(old);
  return { ...post, Description, PostMedias: media ? [media] : [] };
}

/** Returns the saved outfit for other screens. The server's address of a new picture isn't known yet. */
export function shownOutfit(saved: Post, picture: ChosenPhoto | null, before: Post): Post {
  const [media] = saved.PostMedias ?? [];
  const Uri = picture?.shortId ? picture.uri : before.PostMedias?.[0]?.Uri;
  return media ? { ...saved, PostMedias: [{ ...media, Uri }] } : saved;
}
