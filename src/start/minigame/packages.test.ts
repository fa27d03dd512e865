/*
 * Opens the zipped bundles twice on a simulated device that loses the files of one bundle the
 * first time. The failed call must forget that download, so that the second call repeats it and
 * nothing else.
 */
import { expect, it } from 'vitest';
import { FakeMiniGame } from '../../core/platform/minigame/testing.ts';
import { WechatPlatform } from '../../core/platform/minigame/wechat-platform.ts';
import { Platform } from '../../core/platform/platform.ts';
import { recordFiles } from '../../engine/platform/memory.ts';
import { resetEngine, until } from '../../engine/testing.ts';
import { openZips } from './packages.ts';

it('downloads a bundle again if its files have disappeared from the device', async () => {
  const files: Record<string, unknown> = {};
  resetEngine(recordFiles(files));
  const fake = new FakeMiniGame({
    // The address doubles as the path of the downloaded file, from which `unzip` takes the
    // bundle's name.
    download: async (url) => url,
    async unzip(url, folder) {
      const [, name] = /(\w+)\.zip$/.exec(url)!;
      // `ui` is the last of five zips, so its files go missing at the fifth download. At the sixth
      // the condition is false, and they are written.
      const isLost = name === 'ui' && fake.count('download') === 5;
      if (!isLost) files[`${folder}/${name}/index.json`] = { name, pages: [], packs: [], assets: [] };
    },
  });
  Platform.platform = new WechatPlatform(fake.runtime);
  await expect(until(openZips(() => {}))).rejects.toThrow('no file');
  await until(openZips(() => {}));
  // Five downloads at first, and one more for `ui`.
  expect(fake.count('download')).toBe(6);
});
