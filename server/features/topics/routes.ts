/*
 * Lists categories, topics and posts, and lets users write, edit and delete their own posts. Posts
 * live in the shared state of topicsOf, and edits change them in place. One route serves new and
 * edited posts: a PostUId that matches a post of the caller means an edit.
 */
import { done, notFound, refused } from '../../answers';
import { id, listOf, record, withBody, text } from '../../checks';
import { page } from '../../lists';
import { unknownUpload, uploads } from '../../pictures';
import type { Routes } from '../../router';
import { localized } from '../../world/texts';
import { addPost, categoryRecord, isFor, postPage, topicFor, topicRecord, topicsOf } from './topics';

const media = record({ Ordinal: id, MediaType: text, MediaUrl: text, ShortId: text });
const post = { PostUId: text, TopicId: id, Description: text, PostMedias: listOf(media) };

export const routes: Routes = {
  'GET /api/{Categories,Users/Current/Categories}'({ world, query }) {
    const parent = query.text('parentCategoryId');
    return topicsOf(world)
      .categories.filter(
        (category) =>
          category.kind === query.text('topicUType') && (!parent || String(category.ParentCategoryId) === parent),
      )
      .map(categoryRecord);
  },
  'GET /api/Topics/{topic}/Posts'(call) {
    const topic = topicFor(call, call.params.topic);
    return postPage(call, (one) => one.topicId === topic.id);
  },
  'GET /api/{Categories,Users/Current/Categories}/{category}/Topics'(call) {
    const { topics } = topicsOf(call.world);
    const found = topics.filter((topic) => String(topic.categoryId) === call.params.category && isFor(call, topic));
    return page(
      found.map((topic) => topicRecord(call, topic)),
      call.query,
    );
  },
  'POST /api/Posts': withBody(post, (call) => {
    const { world, me } = call;
    const { PostUId, TopicId, Description = '', PostMedias = [] } = call.body;
    // Spaces alone don't count as a message, but a picture without text is enough.
    if (!Description.trim() && !PostMedias.length) {
      return refused('5000', localized('Mesaj boş bırakılamaz!', 'The message may not be empty.'));
    }
    // Numbers the pictures by their place in the list, whatever Ordinal the app sent.
    const pictures = PostMedias.map(({ ShortId, MediaUrl = '', MediaType }, at) => ({
      Ordinal: at + 1,
      MediaType,
      MediaUrl: ShortId ?? MediaUrl,
      ShortId,
    }));
    // The id of someone else's post isn't found either, so such a call goes on as a new post.
    const known = topicsOf(world).posts.find((one) => `post${one.id}` === PostUId && one.uid === me.uid);
    // A post that comes back with the addresses of its pictures keeps them.
    const hasNewPictures = !known || PostMedias.some((one) => one.ShortId);
    // One new picture puts the whole list to the test, and each must be a known upload. An empty
    // list passes.
    if (hasNewPictures && !pictures.every((one) => uploads.has(one.MediaUrl))) return unknownUpload();
    // Comes before the deadline, so a post can still be edited after the contest has ended.
    if (known) {
      known.text = Description;
      if (hasNewPictures) known.media = pictures;
      return done();
    }
    const topic = topicFor(call, TopicId);
    // A contest without an end counts as over.
    if (topic.kind === 'CHL' && world.clock.now() > (topic.end ?? 0)) {
      return refused('5000', localized('Katılım süresi doldu.', 'The time for taking part is over.'));
    }
    addPost(world, { topicId: topic.id, uid: me.uid, text: Description, media: pictures });
    return done();
  }),
  'DELETE /api/Posts'({ world, me, query }) {
    const { posts } = topicsOf(world);
    // Finds the caller's own posts only; another user's post gives the same answer as a missing
    // one.
    const at = posts.findIndex((one) => `post${one.id}` === query.text('postUId') && one.uid === me.uid);
    if (at < 0) return notFound(localized('Paylaşım', 'The post'));
    posts.splice(at, 1);
    return {};
  },
};
