/** A line drawing on a grid of 24 by 24. `accent` is the area in the second color. */
export interface Shape {
  lines: string;
  accent?: string;
}

/** Returns the path of a five-pointed star around a point. */
export function star(x: number, y: number, radius: number): string {
  const points = Array.from({ length: 10 }, (_, index) => {
    const angle = (index * Math.PI) / 5 - Math.PI / 2;
    const reach = index % 2 ? radius * 0.45 : radius;
    return `${(x + reach * Math.cos(angle)).toFixed(2)} ${(y + reach * Math.sin(angle)).toFixed(2)}`;
  });
  return `M${points.join('L')}z`;
}

function disc(x: number, y: number, radius: number): string {
  return `M${x - radius} ${y}a${radius} ${radius} 0 1 0 ${2 * radius} 0a${radius} ${radius} 0 1 0 ${-2 * radius} 0z`;
}

const bubble =
  'M5.5 4h13A2.5 2.5 0 0 1 21 6.5v8a2.5 2.5 0 0 1-2.5 2.5H13l-4.5 3.8V17h-3A2.5 2.5 0 0 1 3 14.5v-8A2.5 2.5 0 0 1 5.5 4z';
const cup = 'M7 3.5h10V9a5 5 0 0 1-10 0z';
const bell = 'M6.2 10a5.8 5.8 0 0 1 11.6 0v4.2l2 3.3H4.2l2-3.3z';
const thumb = 'M7 11.6L11 4a2.2 2.2 0 0 1 2.2 2.6l-.6 3.4H19a1.8 1.8 0 0 1 1.8 2.2l-1.4 6.2a2 2 0 0 1-2 1.6H7z';
const gear =
  'M10.3 3.5h3.4l.6 2.5 2 1.15 2.45-.75 1.7 2.95-1.85 1.75v2.3l1.85 1.75-1.7 2.95-2.45-.75-2 1.15-.6 2.5h-3.4l-.6-2.5-2-1.15-2.45.75-1.7-2.95 1.85-1.75v-2.3L3.55 9.35 5.25 6.4l2.45.75 2-1.15z';

export const shapes = {
  missions: {
    lines:
      'M19.6 9.9A8.5 8.5 0 1 1 14.1 4.4M15.8 11.1A4.5 4.5 0 1 1 12.9 8.2M11.5 12.5L19 5M16.5 7.5V5L19 2.5V5h2.5L19 7.5z',
    accent: disc(11.5, 12.5, 4.5),
  },
  achievements: {
    lines: `${cup}M7 5.5H3.8V7a3.5 3.5 0 0 0 3.5 3.5M17 5.5h3.2V7a3.5 3.5 0 0 1-3.5 3.5M12 14v3.5M9.5 17.5h5l1 3h-7z`,
    accent: cup,
  },
  grading: {
    lines: 'M4 20.5v-7h4.5v7M9.8 20.5V8h4.5v12.5M15.6 20.5v-17h4.5v17M2.5 20.5h19',
    accent: 'M15.6 3.5h4.5v17h-4.5z',
  },
  home: {
    lines:
      'M3 11.2L12 3.5l9 7.7M5.2 9.6V19a1.5 1.5 0 0 0 1.5 1.5h10.6a1.5 1.5 0 0 0 1.5-1.5V9.6M9.7 20.5V15a1 1 0 0 1 1-1h2.6a1 1 0 0 1 1 1v5.5',
    accent: 'M5.2 9.6L12 3.8l6.8 5.8V19a1.5 1.5 0 0 1-1.5 1.5H6.7A1.5 1.5 0 0 1 5.2 19z',
  },
  alternativeHome: {
    lines:
      'M4 9.8a1.5 1.5 0 0 1 .6-1.2l6.5-4.9a1.5 1.5 0 0 1 1.8 0l6.5 4.9a1.5 1.5 0 0 1 .6 1.2V19a1.5 1.5 0 0 1-1.5 1.5h-13A1.5 1.5 0 0 1 4 19zM8.5 14.3a4.5 4.5 0 0 0 7 0',
    accent: 'M4 9.8l8-6.5 8 6.5v10.7H4z',
  },
  market: {
    lines: 'M5.2 8h13.6l1 10.9a1.5 1.5 0 0 1-1.5 1.6H5.7a1.5 1.5 0 0 1-1.5-1.6zM8.5 10.8V7a3.5 3.5 0 0 1 7 0v3.8',
    accent: 'M5.2 8h13.6l1.1 12.5H4.1z',
  },
  outfitContest: {
    lines: 'M12 9.3V7.8a2.2 2.2 0 1 0-2.2-2.2M12 9.3l8.7 6.3a1.3 1.3 0 0 1-.8 2.4H4.1a1.3 1.3 0 0 1-.8-2.4z',
    accent: 'M12 9.3L21.2 18H2.8z',
  },
  quiz: { lines: `${bubble}M10 8.7a2 2 0 1 1 2.8 1.8c-.6.3-.8.7-.8 1.3M12 14v.01`, accent: bubble },
  survey: {
    lines: 'M6 5h12v15.5H6zM9.3 3.5h5.4v3H9.3zM8.8 11l1 1 1.7-2M13.7 11.2h2M8.8 15.8l1 1 1.7-2M13.7 16h2',
    accent: 'M6 5h12v15.5H6z',
  },
  duels: {
    lines:
      'M4 3.5h3l9.2 9.2-3 3L4 6.5zM11.6 17.3l6.2-6.2M15 15l4.3 4.3M17.9 20.7l2.8-2.8M13.6 6.9L17 3.5h3v3l-3.4 3.4M7.6 12.9l-1.4-1.8M12.4 17.3l-2-1.6M9 15l-4.3 4.3M6.1 20.7l-2.8-2.8',
    accent: 'M4 3.5h3l9.2 9.2-3 3L4 6.5z',
  },
  feeds: {
    lines:
      'M4.5 4.5h12V18a2 2 0 0 0 2 2h-12a2 2 0 0 1-2-2zM16.5 9h3.8v9a1.9 1.9 0 0 1-3.8 0M7.5 8h6M7.5 11.5h6M7.5 15h3.5',
    accent: 'M4.5 4.5h12V20h-10a2 2 0 0 1-2-2z',
  },
  profile: {
    lines: `${disc(12, 8, 4)}M4.3 20.5c.6-3.7 3.7-5.8 7.7-5.8s7.1 2.1 7.7 5.8z`,
    accent: `${disc(12, 8, 4)}M4.3 20.5c.6-3.7 3.7-5.8 7.7-5.8s7.1 2.1 7.7 5.8z`,
  },
  transactions: { lines: 'M4 8.5h15M15.5 5L19 8.5 15.5 12M20 15.5H5M8.5 12L5 15.5 8.5 19' },
  compare: {
    lines:
      'M12 3.5v17M8 20.5h8M4.8 6.8L12 5l7.2 1.8M4.8 6.8L2.3 13a2.7 2.7 0 0 0 5 0zM19.2 6.8L16.7 13a2.7 2.7 0 0 0 5 0z',
    accent: 'M2.3 13a2.7 2.7 0 0 0 5 0zM16.7 13a2.7 2.7 0 0 0 5 0z',
  },
  tips: {
    lines: 'M9 17.3c0-2.1-3-3.4-3-7.3a6 6 0 0 1 12 0c0 3.9-3 5.2-3 7.3zM9.7 20.5h4.6',
    accent: 'M9 17.3c0-2.1-3-3.4-3-7.3a6 6 0 0 1 12 0c0 3.9-3 5.2-3 7.3z',
  },
  newsFeed: {
    lines: `M5 4.5A14.5 14.5 0 0 1 19.5 19M5 10.5a8.5 8.5 0 0 1 8.5 8.5${disc(6.5, 17.5, 1.5)}`,
    accent: disc(6.5, 17.5, 1.5),
  },
  notifications: {
    lines: `${bell}M9.8 19.5a2.3 2.3 0 0 0 4.4 0M12 4V2.8`,
    accent: bell,
  },
  kudos: { lines: `M3.5 11H7v9H3.5z${thumb}`, accent: thumb },
  feedback: { lines: `${bubble}M12 7.3v4M12 14v.01`, accent: bubble },
  chat: { lines: `${bubble}M8 10.6v.01M12 10.6v.01M16 10.6v.01`, accent: bubble },
  help: {
    lines: `${disc(12, 12, 8.7)}${disc(12, 12, 3.7)}M5.9 5.9l3.5 3.5M14.6 14.6l3.5 3.5M18.1 5.9l-3.5 3.5M9.4 14.6l-3.5 3.5`,
    accent: disc(12, 12, 8.7),
  },
  settings: { lines: `${gear}${disc(12, 12.25, 3)}`, accent: gear },
  advice: {
    lines: `${bubble}M12 13.7l-2.8-2.7a1.85 1.85 0 0 1 2.8-2.4 1.85 1.85 0 0 1 2.8 2.4z`,
    accent: bubble,
  },
  accessUser: {
    lines: `${disc(9, 8, 3.5)}M2.8 19.5c.5-3.2 3-5 6.2-5 1.5 0 2.8.4 3.9 1.1M15 16.5h6M18.7 14l2.5 2.5-2.5 2.5`,
    accent: disc(9, 8, 3.5),
  },
  signOut: {
    lines: 'M13.5 4h-7A1.5 1.5 0 0 0 5 5.5v13A1.5 1.5 0 0 0 6.5 20h7M10 12h11M17.5 8.5L21 12l-3.5 3.5',
    accent: 'M5 4h8.5v16H5z',
  },
  storefront: {
    lines: 'M5 4h14l2 5H3zM3 9a3 3 0 0 0 6 0 3 3 0 0 0 6 0 3 3 0 0 0 6 0M4.7 12v8.5h14.6V12M10 20.5V16h4v4.5',
    accent: 'M5 4h14l2 5H3z',
  },
  info: { lines: `${disc(12, 12, 8.7)}M12 11v5.3M12 7.7v.01`, accent: disc(12, 12, 8.7) },
  lastTransaction: { lines: 'M4.3 9A8.5 8.5 0 1 1 3.5 12.5M4 4.3V9h4.7M12 8v4.5l3 1.8' },
  mail: {
    lines:
      'M4.5 5.5h15A1.5 1.5 0 0 1 21 7v10a1.5 1.5 0 0 1-1.5 1.5h-15A1.5 1.5 0 0 1 3 17V7a1.5 1.5 0 0 1 1.5-1.5zM3.5 6.5l8.5 6.5 8.5-6.5',
    accent: 'M3.5 6L12 13l8.5-7z',
  },
  certificate: {
    lines: `M8.5 16.5H4.5A1.5 1.5 0 0 1 3 15V5a1.5 1.5 0 0 1 1.5-1.5h15A1.5 1.5 0 0 1 21 5v10a1.5 1.5 0 0 1-1.5 1.5M6.5 7.5h7M6.5 11h3${disc(14.5, 13.5, 3)}M12.6 16v5l1.9-1.2 1.9 1.2v-5`,
    accent: disc(14.5, 13.5, 3),
  },
  medal: {
    lines: `${disc(12, 9, 6)}M8.3 13.8L6.8 21l5.2-2.6 5.2 2.6-1.5-7.2${star(12, 9, 2.8)}`,
    accent: disc(12, 9, 6),
  },
  ranking: {
    lines: `M3 20.5v-7h6M9 20.5v-11h6v11M15 15.5h6v5M3 20.5h18${star(12, 4.7, 2.3)}`,
    accent: 'M3 13.5h6v-4h6v6h6v5H3z',
  },
  cup: {
    lines: `${cup}M7 5.5H3.8V7a3.5 3.5 0 0 0 3.5 3.5M17 5.5h3.2V7a3.5 3.5 0 0 1-3.5 3.5M12 14v6.5M8 20.5h8`,
    accent: cup,
  },
} satisfies Record<string, Shape>;
