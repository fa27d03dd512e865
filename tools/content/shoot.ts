import { PageBrowser } from '../page-browser.ts';
import { prepare } from '../prepare.ts';

/**
 * Saves pictures of views in `build/`, as they appear on a phone:
 *
 *     npx tsx tools/content/shoot.ts ui:common/UIDialog ui:bag/UIBag
 */
await prepare();
const browser = await PageBrowser.start();
try {
  for (const address of process.argv.slice(2)) {
    const page = await browser.open(`tools/content/view-page.ts&view=${encodeURIComponent(address)}`);
    const path = `build/${address.replace(/[^\w-]+/g, '-')}.png`;
    await page.screenshot({ path });
    await page.context().close();
    console.log(path);
  }
} finally {
  for (const problem of browser.problems) console.error(problem);
  await browser.stop();
}
