/*
 * Checks the asset loader against small in-memory bundles: how references between assets are
 * filled in, when and in which order loads finish, and what a release or a failure leaves behind.
 * Tests usually start a load, move the clock with `pass`, and await the promise only then. Loads
 * resolve in a phase of the clock, so awaiting one before any frame has run would wait forever.
 */
import { beforeEach, describe, expect, it, vi } from 'vitest';
import { clock } from '../clock/clock.ts';
import { platform } from '../platform/services.ts';
import { type PlainBundle, pass, resetEngine } from '../testing.ts';
import type { Prefab } from './asset.ts';
import { assets } from './assets.ts';

/**
 * One root node with one component, so the tests find its properties at `data.components[0][1]`.
 */
const view = (name: string, component: string, properties: object): PlainBundle[string] => [
  'prefab',
  { name, components: [[component, { ...properties }]] },
];

/**
 * `day` and `night` refer to each other, and `broken` refers to a picture that its bundle lacks.
 * `table/Hero` has the wrong type for the folder test, and `tablet/Item` merely shares the first
 * letters of the folder's name.
 */
const BUNDLES: Record<string, PlainBundle> = {
  ui: {
    window: view('Window', 'Sprite', { picture: { asset: 'common:frame' } }),
    day: view('Day', 'List', { next: { asset: 'ui:night' } }),
    night: view('Night', 'List', { next: { asset: 'ui:day' } }),
    broken: view('Broken', 'Sprite', { picture: { asset: 'common:no' } }),
  },
  common: { frame: ['picture', 40, 30], click: ['sound', 0.5] },
  config: {
    'table/Pet': ['json', [1]],
    'table/9': ['json', { asset: 'a column of the table' }],
    'table/Hero': ['figure', { width: 1, height: 1, parts: [], animations: {}, points: {}, skins: {} }],
    'tablet/Item': ['json', 0],
  },
};

beforeEach(() => {
  resetEngine(BUNDLES);
});

describe('a load', () => {
  it('loads an asset with those it refers to, also from other bundles', async () => {
    const loaded = assets.load('ui:window', 'prefab');
    await pass(0);
    const prefab = await loaded;
    expect(prefab).toMatchObject({ name: 'window', address: 'ui:window', data: { name: 'Window' } });
    const picture = prefab.data.components![0]![1]!.picture;
    expect(picture).toMatchObject({ type: 'picture', page: 'common/frame.png', width: 40, height: 30 });
    // Identity matters here: the reference in the prefab is replaced by the cached picture itself,
    // not by a copy.
    expect(assets.get('common:frame', 'picture')).toBe(picture);
  });

  it('finishes though two views refer to each other', async () => {
    const loaded = assets.loadAll(['ui:day', 'ui:night'], 'prefab');
    await pass(0);
    const [day, night] = await loaded;
    expect(day!.data.components![0]![1]!.next).toBe(night);
    expect(night!.data.components![0]![1]!.next).toBe(day);
  });

  it('resolves in the loads phase, and a cached asset in the same frame', async () => {
    const steps: string[] = [];
    const ask = (step: string) => assets.load('ui:window').then(() => steps.push(step));
    ask('cold');
    await pass(0);
    // The second request is made in the middle of a frame, when the asset is already cached.
    const stop = clock.on('update', () => {
      ask('warm');
      steps.push('asked');
    });
    clock.step(0);
    stop();
    expect(steps).toEqual(['cold', 'asked']);
    // Promise callbacks run as microtasks, after the synchronous code. Two turns are enough for
    // "warm" to arrive without another clock step.
    await Promise.resolve();
    await Promise.resolve();
    expect(steps).toEqual(['cold', 'asked', 'warm']);
  });

  it('waits for earlier loads, except for sounds and remote files', async () => {
    const { json } = platform.files;
    // This sound never arrives. If later loads waited for it, neither bundle below would finish.
    platform.files.sound = () => new Promise(() => {});
    const arrive: Record<string, () => void> = {};
    platform.files.json = (address) =>
      new Promise((resolve) => {
        // Holds back each JSON file until the test releases it by address. The remote file isn't
        // in the bundles, so its failed read is replaced by 'far'.
        arrive[address] = () => resolve(json(address).catch(() => 'far'));
      });
    const order: string[] = [];
    assets.loadRemote('https://far.example/notice.json?a=1').then((asset) => order.push(asset.name));
    assets.load('common:click', 'sound');
    assets.loadBundle('config').then((bundle) => order.push(bundle.name));
    assets.loadBundle('ui').then((bundle) => order.push(bundle.name));
    arrive['ui/index.json']!();
    await pass(0.1);
    // The index of `ui` is there, but `config` was asked for earlier and is still open, so `ui`
    // has to wait.
    expect(order).toEqual([]);
    arrive['config/index.json']!();
    await pass(0.1);
    expect(order).toEqual(['config', 'ui']);
    arrive['https://far.example/notice.json?a=1']!();
    await pass(0);
    expect(order).toEqual(['config', 'ui', 'notice.json']);
  });

  it('shares a running request, and fetches a released asset again', async () => {
    const json = vi.spyOn(platform.files, 'json');
    const both = Promise.all([assets.load('ui:window'), assets.load('ui:window')]);
    await pass(0);
    const [first, second] = await both;
    expect(second).toBe(first);
    // Three reads for two requests: the indexes of `ui` and `common`, and the window's own data.
    // The picture comes through another method.
    expect(json).toHaveBeenCalledTimes(3);
    assets.release('ui:window');
    expect(assets.get('ui:window')).toBeNull();
    const again = assets.load('ui:window');
    await pass(0);
    expect(await again).not.toBe(first);
    // Just one read more, because the indexes are kept when an asset is released.
    expect(json).toHaveBeenCalledTimes(4);
  });

  it('is complete though a part of it is released and loaded again meanwhile', async () => {
    resetEngine({
      ui: {
        top: view('Top', 'List', { inner: { asset: 'ui:inner' }, picture: { asset: 'common:late' } }),
        inner: view('Inner', 'List', { next: { asset: 'far:inmost' } }),
      },
      far: { inmost: view('Inmost', 'List', {}) },
      common: { late: ['picture', 1, 1] },
    });
    const { json } = platform.files;
    let arrive = (_: { width: number; height: number }) => {};
    // Keeps the first load of `top` unfinished while its other parts have already arrived.
    platform.files.picture = () => new Promise((resolve) => (arrive = resolve));
    const loaded = assets.load('ui:top', 'prefab');
    await pass(0);
    for (const address of ['ui:inner', 'far:inmost']) assets.release(address);
    // From here on nothing more arrives from `far`, so the second load can't bring `inmost` back.
    // The first load has to finish with the parts it had already received.
    platform.files.json = (address) => (address.startsWith('far') ? new Promise(() => {}) : json(address));
    assets.load('ui:top', 'prefab');
    await pass(0);
    arrive({ width: 1, height: 1 });
    await pass(0);
    const { inner } = (await loaded).data.components![0]![1] as { inner: Prefab };
    expect(inner.data.components![0]![1]!.next).toMatchObject({ name: 'inmost' });
  });

  // A direct request names the type it wanted, so the picture `frame` is reported as a missing
  // prefab. A reference carries no type; its message says "asset" and adds who needs it.
  it.each([
    ['ui:nothing', 'bundle "ui" has no prefab "nothing"'],
    ['common:frame', 'bundle "common" has no prefab "frame"'],
    ['ui:broken', 'bundle "common" has no asset "no" (ui:broken needs it)'],
    ['gone:window', 'bundle "gone" can\'t be opened: there is no file "gone/index.json"'],
  ])('of %s reports what is missing', async (address, message) => {
    // The expectation is attached before the clock moves, so the rejection already has a handler
    // when it happens.
    const loaded = expect(assets.load(address, 'prefab')).rejects.toThrow(message);
    await pass(0);
    await loaded;
  });

  it('can be retried after a failure', async () => {
    // Only the first picture request fails; later ones reach the real method again.
    const picture = vi.spyOn(platform.files, 'picture').mockRejectedValueOnce(new Error('no network'));
    const failed = expect(assets.load('ui:window')).rejects.toThrow(
      '"common:frame" can\'t be loaded: no network',
    );
    await pass(0);
    await failed;
    const loaded = assets.load('ui:window', 'prefab');
    await pass(0);
    expect((await loaded).name).toBe('window');
    // The second call shows that the failed request wasn't kept as the picture's result.
    expect(picture).toHaveBeenCalledTimes(2);
  });
});

it("loads a folder in the bundle's order, with progress and unchanged JSON", async () => {
  const progress: number[][] = [];
  const loaded = assets.loadFolder('config:table', 'json', (...step) => progress.push(step));
  await pass(0);
  // `Pet` must stay before `9`, though an object keyed by these short names would list the
  // integer-like key first. The `asset` field also stays as it is: in JSON it is data, while in a
  // prefab the same shape is a reference.
  expect((await loaded).map(({ name, json }) => [name, json])).toEqual([
    ['Pet', [1]],
    ['9', { asset: 'a column of the table' }],
  ]);
  // Steps are [done, total], and the total counts only the two matching files.
  expect(progress).toEqual([
    [1, 2],
    [2, 2],
  ]);
});

it('recognises remote files by their extension', async () => {
  platform.files.picture = async () => ({ width: 8, height: 6 });
  // `allSettled` is needed because the film is rejected, which would make `Promise.all` lose the
  // face. The upper-case extension must still count as a picture.
  const loaded = Promise.allSettled(['a/face.PNG', 'a/film.avi'].map((url) => assets.loadRemote(url)));
  await pass(0);
  const [face, film] = await loaded;
  expect(face).toMatchObject({
    value: { type: 'picture', page: 'a/face.PNG', width: 8, frame: [0, 0, 8, 6] },
  });
  expect(film).toMatchObject({ reason: { message: expect.stringContaining('"a/film.avi"') } });
});
