import { PageBrowser } from '../page-browser.ts';
import { prepare } from '../prepare.ts';

/**
 * Takes a picture of a screen in the running game, on a phone, a tall one and a tablet, after so many seconds each:
 *
 *     npx tsx tools/screens/shoot.ts "APP.BIZ.Additive('BIZLevelUp', 9, 10)" 0.2 1
 *
 * It comes to `build/screens.png`. Whatever a server would have to tell is told before: `APP.DATA.Role.level = 9; …`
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
