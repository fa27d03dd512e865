import { PageBrowser } from '../page-browser.ts';
import { prepare } from '../prepare.ts';

/**
 * Runs a script in the game without a server, and saves pictures of it on a phone, a tall phone and a tablet, after
 * the given seconds:
 *
 *     npx tsx tools/screens/shoot.ts "APP.BIZ.Additive('BIZLevelUp', 9, 10)" 0.2 1
 *
 * The pictures are in `build/screens.png`. Set data that a server would send in the script: `APP.DATA.Role.level = 9;
 * …`
 */
const [script = '', ...times] = process.argv.slice(2);
const SIZES = [
  { width: 750, height: 1334 },
  { width: 750, height: 1624 },
  { width: 1024, height: 1366 },
];
const TARGET = 'build/screens.png';

await prepare();
const browser = await PageBrowser.start();
try {
  const pictures: string[] = [];
  for (const size of SIZES) {
    const page = await browser.open('tools/screens/page.ts', size);
    await page.evaluate(script);
    const begun = performance.now();
    for (const time of times.length ? times.map(Number) : [1]) {
      await page.waitForTimeout(Math.max(0, begun + time * 1000 - performance.now()));
      pictures.push((await page.screenshot()).toString('base64'));
    }
    await browser.closePages();
  }
  const sheet = await browser.blank();
  const images = pictures.map((picture) => `<img height="900" src="data:image/png;base64,${picture}">`);
  await sheet.setContent(`<body style="margin: 0; display: inline-flex; gap: 6px">${images.join('')}</body>`);
  await sheet.locator('body').screenshot({ path: TARGET });
  console.log(TARGET);
} finally {
  for (const problem of browser.problems) console.error(problem);
  await browser.stop();
}
