import { linkScheme } from '#/config/linkScheme';
import type { Root } from '#/config/roots';

type Params = Record<string, string | number>;

/** Where one of the app's own links leads. A tab is a screen inside "Main". */
export interface LinkedScreen {
  route: string;
  params?: Params;
  tab?: string;
}

/**
 * In the patterns, ":" stands for text, "#" for an id that the server expects as a number, and "*" for a name that may
 * contain "/".
 */
const sharedScreens = {
  'duels/#FormId': 'Quiz',
  'feedback/#categoryId': 'Feedback',
  'faq/:hashtag': 'Help',
  'profile/:userUId': 'Profile',
  'missiondetail/#missionid/*name': 'MissionDetail',
  badges: 'Badges',
  main: 'Main',
};
const tabbedForms = { 'forms/#formId/:formUType': 'StartQuiz', 'pdf/view/:blobId': 'PDFView' };

const screens: Record<Root, Record<string, string>> = {
  E: { ...sharedScreens, 'forms/#formId': 'StartQuiz', market: 'Market', changepassword: 'ChangePassword' },
  T: { ...sharedScreens, ...tabbedForms, changepassword: 'ChangePassword', splash: 'Splash' },
  V: { ...sharedScreens, ...tabbedForms, market: 'Market' },
};

const sharedTabs = { missions: 'Missions', businessgoals: 'BusinessGoals', feeds: 'Feeds' };
const tabs: Record<Root, Record<string, string>> = {
  E: { ...sharedTabs, market: 'Market', uservote: 'UserVote' },
  T: { ...sharedTabs, market: 'Market', uservote: 'UserVote', profile: 'Profile', forms: 'Forms', duels: 'Duels' },
  V: { ...sharedTabs, forms: 'Forms' },
};

/** Returns digits as a number, except large ones, which would be rounded, and those with leading zeros. */
function parseId(text: string): string | number {
  const id = Number(text);
  return Number.isSafeInteger(id) && String(id) === text ? id : text;
}

/** Returns the parameters in a path, or null if it doesn't match the pattern. Ids keep their letter case. */
function match(pattern: string, segments: readonly string[]): Params | null {
  const parts = pattern.split('/');
  const isLonger = segments.length > parts.length && !pattern.includes('*');
  if (isLonger || segments.length < parts.length) return null;
  const params: Params = {};
  for (const [index, part] of parts.entries()) {
    const segment = segments[index] ?? '';
    if (part.startsWith(':')) params[part.slice(1)] = segment;
    else if (part.startsWith('*')) params[part.slice(1)] = segments.slice(index).join('/');
    else if (part.startsWith('#')) params[part.slice(1)] = parseId(segment);
    else if (part !== segment.toLowerCase()) return null;
  }
  return params;
}

/** Names may arrive without URL encoding, such as "%90 Memnuniyet", which can't be decoded. */
function decodeSegment(segment: string): string {
  try {
    return decodeURIComponent(segment);
  } catch {
    return segment;
  }
}

/** Returns the screen that a link opens, or null if the tenant has no such screen. */
export function screenForLink(url: string, root: Root, themeKey: string): LinkedScreen | null {
  const [, scheme, path = ''] = /^([a-z]+):\/\/([^?#]*)/i.exec(url.trim()) ?? [];
  if (!scheme || ![linkScheme(themeKey, root), 'brellium'].includes(scheme.toLowerCase())) return null;
  const segments = path.split('/').filter(Boolean).map(decodeSegment);
  const [first, second] = segments;
  if (segments.length === 2 && first?.toLowerCase() === 'main') {
    const tab = tabs[root][second?.toLowerCase() ?? ''];
    return tab ? { route: 'Main', tab } : null;
  }
  for (const [pattern, route] of Object.entries(screens[root])) {
    const params = match(pattern, segments);
    if (params) return { route, params };
  }
  return null;
}
