import { writeFileSync } from 'node:fs';
import path from 'node:path';
import { launchBrowser } from './browser';
import { root } from './processes';

// On a grid of 64 by 64, like the logos of the sign-in screens.
const mark = (main: string, accent: string) => `
  <path fill="${main}" d="M5 35a27 27 0 0 1 54 0c-2-4.500-6-7-9-7s-7 2.500-9 7c-2-4.500-6-7-9-7s-7 2.500-9 7c-2-4.500-6-7-9-7s-7 2.500-9 7z"/>
  <path d="M32 33v18a6 6 0 0 1-12 0" stroke="${accent}" stroke-width="5" stroke-linecap="round" fill="none"/>
  <circle cx="32" cy="7" r="3" fill="${accent}"/>`;

interface Drawing {
  file: string;
  size: number;
  /** the width of the mark as a fraction of the picture */
  share: number;
  background?: string;
  colors: [string, string];
}

const drawings: Drawing[] = [
  { file: 'assets/app/icon.png', size: 1024, share: 0.62, background: '#301D74', colors: ['#FFFFFF', '#C9B6F2'] },
  // Android only shows the middle two thirds, on the tenant's color.
  { file: 'assets/app/foreground.png', size: 1024, share: 0.42, colors: ['#FFFFFF', '#FFFFFF'] },
  { file: 'assets/app/favicon.png', size: 64, share: 0.94, colors: ['#301D74', '#632AB8'] },
];

async function main() {
  const browser = await launchBrowser();
  const page = await browser.newPage();
  for (const { file, size, share, background = 'transparent', colors } of drawings) {
    const inner = size * share;
    await page.setViewportSize({ width: size, height: size });
    await page.setContent(`
      <body style="margin:0;display:grid;place-items:center;height:100vh;background:${background}">
        <svg viewBox="0 0 64 64" width="${inner}" height="${inner}">${mark(...colors)}</svg>
      </body>`);
    writeFileSync(path.join(root, file), await page.screenshot({ omitBackground: true }));
  }
  await browser.close();
}

main().catch((error: Error) => {
  console.error(error.message);
  process.exit(1);
});
