/*
 * Tests the mini-game platform and its sounds against a simulated runtime. The bundle tests
 * replace download and unpacking with stubs, then check which files remain and how many downloads
 * were started. Waiting is done by advancing the game's clock, so pauses and time limits of
 * minutes cost no real time. Storage is reached through the static `Platform.storage`, which lets
 * one test carry it over from one platform object to the next, as if the game had been restarted.
 */
import { afterEach, beforeEach, expect, it, test, vi } from 'vitest';
import { pass, resetEngine } from '../../../engine/testing.ts';
import { InnerSounds } from '../../audio/minigame/inner-sounds.ts';
import { TimeUtil } from '../../time/time-util.ts';
import { Platform } from '../platform.ts';
import { WECHAT_LOGIN_CODE } from '../platform-type.ts';
import { FakeMiniGame } from './testing.ts';
import { WechatPlatform } from './wechat-platform.ts';

beforeEach(() => {
  resetEngine();
  for (const method of ['log', 'error', 'warn'] as const) {
    vi.spyOn(console, method).mockImplementation(() => {});
  }
});
// Also puts back `Date.now`, which the login test replaces.
afterEach(() => {
  vi.restoreAllMocks();
});

/** Its waits take the game's time. */
async function ended<T>(coming: Promise<T>): Promise<T> {
  // Handles a rejection that comes while the clock is still advancing, so that it isn't reported
  // as unhandled. The caller still gets it from the returned promise.
  coming.catch(() => {});
  // Small steps let promise callbacks run in between and start the next wait, such as the pause
  // before another retry.
  for (let i = 0; i < 50; i++) await pass(0.1);
  return coming;
}

/** A platform whose zips hold one file, named by their addresses. */
function withZips(failures = 0, calls: ConstructorParameters<typeof FakeMiniGame>[0] = {}) {
  let left = failures;
  const fake = new FakeMiniGame({
    download: async (url) => {
      // Compares before it decrements: with `failures` = 3, calls one to three throw and the
      // fourth succeeds.
      if (left-- > 0) throw new Error('lost');
      return url;
    },
    // The stubbed download returns the URL as its path, so the URL becomes the file's name. `ui`
    // matches the directory that `bring` asks for.
    unzip: async (file, folder) => void fake.files.set(`${folder}/ui/${file}`, new Uint8Array()),
    ...calls,
  });
  return { fake, platform: new WechatPlatform(fake.runtime) };
}

/**
 * The suffix is the same for all URLs, so each new one replaces the version before it.
 */
const bring = (platform: WechatPlatform, url: string) =>
  ended(platform.downloadZipAndUnzip(url, 'ui', undefined, 'A', '_C'));

it('stores one version of a bundle and downloads each once, even if the old one is removed late', async () => {
  const removeFolder = async (path: string) => {
    await TimeUtil.waitSeconds(1000);
    for (const file of fake.files.keys()) if (file.startsWith(`${path}/`)) fake.files.delete(file);
  };
  const { fake, platform } = withZips(0, { removeFolder });
  await bring(platform, 'old.zip');
  await bring(platform, 'old.zip');
  expect(fake.count('download')).toBe(1);
  await bring(platform, 'new.zip');
  // The delayed removal has ended by now. It would have taken the new file too if both versions
  // were unpacked into the same folder.
  expect([...fake.files.keys()]).toEqual([`${platform.getLocalDirPathByUrl('new.zip')}/new.zip`]);
  expect(Platform.storage.getItem('old.zip')).toBeNull();
});

it('removes what is left of a version if the game was closed during its removal', async () => {
  // A removal that never settles leaves the list of versions at 1.zip and 2.zip, as closing the
  // game in the middle would.
  const { fake, platform } = withZips(0, { removeFolder: () => new Promise(() => {}) });
  await bring(platform, '1.zip');
  await bring(platform, '2.zip');
  const next = withZips();
  for (const [path, data] of fake.files) next.fake.files.set(path, data);
  await bring(next.platform, '3.zip');
  expect([...next.fake.files.keys()].map((path) => path.split('/').at(-1))).toEqual(['3.zip']);
});

it('loads zips one after the other if the line is too slow for all at once, and none twice', async () => {
  let running = 0;
  const download = async (url: string, timeout: number) => {
    running++;
    // Three downloads at once get 33,333 per step each, about 2,000,000 in the 60 steps before the
    // limit, so all of them fail. Alone, a download gets 100,000 per step and ends after 30.
    let rest = 3_000_000;
    for (let time = 0; time < timeout && rest > 0; time += 1000) {
      await TimeUtil.waitSeconds(1000);
      rest -= 100_000 / running;
    }
    running--;
    if (rest > 0) throw new Error('too late');
    return url;
  };
  const { fake, platform } = withZips(0, { download });
  const load = () =>
    ['1.zip', '2.zip', '3.zip'].map((url) => platform.downloadZipAndUnzip(url, 'ui', undefined, 'A', url));
  const first = load();
  await pass(10);
  // The first downloads are still running, so these calls join them. That leaves three first
  // attempts and three retries, six downloads in total.
  const again = load();
  await pass(160);
  await Promise.all([...first, ...again]);
  expect(fake.count('download')).toBe(6);
});

// The first attempt and three retries make four calls in both cases: the fourth succeeds after
// three failures, but with four failures nothing is left.
it.each([
  [3, true],
  [4, false],
])('tries a download that fails %i times until it comes: %s', async (failures, comes) => {
  const { fake, platform } = withZips(failures);
  const outcome = await bring(platform, 'ui.zip').then(
    () => true,
    () => false,
  );
  expect([outcome, fake.count('download')]).toEqual([comes, 4]);
});

it('requests a login code until it gets one, and drops it when it expires', async () => {
  const answers = [
    Promise.reject(new Error('refused')),
    Promise.resolve({}),
    Promise.resolve({ code: 'abc' }),
  ];
  const fake = new FakeMiniGame({ login: () => answers.shift()! });
  const platform = new WechatPlatform(fake.runtime);
  expect(await ended(platform.wxLogin())).toBe('abc');
  expect(fake.count('toast')).toBe(2);
  expect(Platform.storage.getItem(WECHAT_LOGIN_CODE).code).toBe('abc');
  // Codes are valid for 300 seconds, so this is one second past the end. The spy still calls the
  // real clock while the argument is computed.
  vi.spyOn(Date, 'now').mockReturnValue(Date.now() + 301_000);
  expect(Platform.storage.getItem(WECHAT_LOGIN_CODE)).toBeNull();
});

it('opens a survey by the number in its URL', () => {
  const fake = new FakeMiniGame();
  new WechatPlatform(fake.runtime).jumpToSurvey('https://questions/vm/abc123.aspx');
  const [, program] = fake.calls.find(([name]) => name === 'openMiniProgram')!;
  expect((program as { path: string }).path).toMatch(/\?activityId=abc123$/);
});

test('a failing sound is retried three times, and at most ten equal sounds play, none twice at once', async () => {
  const fake = new FakeMiniGame();
  const sounds = new InnerSounds(fake.runtime, (address) => `/user/${address}`);
  const play = (address: string) => sounds.play(address, { loop: false, length: 1, volume: 0.5, from: 0 });
  const click = play('music/click.mp3');
  // Three errors use up the retries but keep the sound; the fourth, below, destroys it.
  for (let i = 0; i < 3; i++) fake.sounds[0]!.emit('error');
  expect(fake.sounds).toMatchObject([{ src: '/user/music/click.mp3', volume: 0.5, obeyMuteSwitch: true }]);
  fake.sounds[0]!.emit('error');
  expect(fake.sounds).toEqual([]);
  click.stop();
  for (let i = 0; i < 11; i++) {
    await pass(0.1);
    play('music/click.mp3');
    play('music/click.mp3');
    // Each round asks twice but adds one sound. From the tenth round on the number stays at 10.
    expect(fake.sounds.length).toBe(Math.min(i + 1, 10));
  }
  // Another address has a limit of its own, so this sound comes on top of the ten.
  play('music/hit.mp3');
  expect(fake.sounds.length).toBe(11);
});
