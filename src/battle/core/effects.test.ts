/*
 * Tests the battle's short-lived sights and sounds. Before each test, the engine and battle are
 * reset and one layer serves both upper levels. `pass` advances the engine, which moves numbers
 * and effects; texts and sounds are stepped by hand through `Cue.run` and `MyTS.frame`.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { APP } from '../../core/app.ts';
import { Platform } from '../../core/platform/platform.ts';
import { PlayerPrefsManager } from '../../core/storage/player-prefs-manager.ts';
import type { NodeData } from '../../engine/assets/node-data.ts';
import { Node } from '../../engine/node/node.ts';
import { stage } from '../../engine/node/scene.ts';
import { pass, resetEngine } from '../../engine/testing.ts';
import { Label } from '../../engine/text/label.ts';
import { Cue } from './cue.ts';
import { HitDamage } from './hit-damage.ts';
import { MyTS } from './my-ts.ts';
import { ObjectPond } from './object-pond.ts';
import { PlaySoundManager } from './play-sound-manager.ts';
import { SpineMovie } from './spine-movie.ts';
import { beginBattle } from './testing.ts';

const FRAME = 1 / 60;

const blast: NodeData = {
  name: 'blast',
  children: [
    {
      name: 'effect',
      components: [['Skeleton', { figure: { asset: 'resources:blast' } }]],
      children: [{ name: 'area' }],
    },
  ],
};
/**
 * `show` lasts 0.1 seconds, so the 0.2 seconds that the effect test waits outlast it.
 */
const figure = {
  width: 10,
  height: 10,
  parts: [],
  animations: { show: { length: 0.1, tracks: [] } },
  points: {},
  skins: {},
};

beforeEach(() => {
  resetEngine({ resources: { 'Bullet/blast': ['prefab', blast], blast: ['figure', figure] } });
  beginBattle();
  APP.PlayerPrefsManager = new PlayerPrefsManager();
  const layer = new Node('layer');
  stage.addChild(layer);
  Object.assign(MyTS, { uiUpNode: layer, uperNode: layer });
  const template = new Node('digitNode');
  template.addComponent(Label);
  ObjectPond.initHitDamage();
  ObjectPond.initDamageNode(template);
});

// Size grows only in the first half of the flight. Style 1 flies 18 frames from size 10: 10 + 9 ×
// 2 = 28, or 10 + 9 × 4 = 46 if critical. Style 7 flies 30 frames: 10 + 15 × 2 = 40.
test.each([
  ['damage', 1, false, '12', 28, 0xffffff],
  ['critical damage', 1, true, '12', 46, 0xff0000],
  ['a heal of the wall', 7, false, '+12', 40, 0x00ff00],
])('%s flies away, grows and disappears', async (_, style, isCritical, text, size, color) => {
  const { node } = ObjectPond.getHitDamage()!;
  const label = node.getComponent(Label)!;
  // Repeated because the direction is random and the same node has to come back from the pond
  // after each flight.
  for (let i = 0; i < 5; i++) {
    node.getComponent(HitDamage)!.setAttri(5, 5, 12, style, isCritical);
    let last = 0;
    for (let frame = 0; node.active && frame < 100; frame++) {
      // The font size stays fixed while the node is scaled, so the visible size is their product.
      last = node.scaleX * label.fontSize;
      await pass(FRAME);
    }
    expect([label.text, Math.round(last), label.color]).toEqual([text, size, color]);
    if (text.startsWith('+')) expect(node.y).toBeGreaterThan(5);
    expect(ObjectPond.getHitDamage()!.node).toBe(node);
  }
});

// For 0.3 about 30 hits are expected; the bounds leave room for chance.
test.each([
  [0, 0, 0],
  [0.3, 20, 40],
  [1, 100, 100],
])('with the setting %d, the right share of 100 hits is shown in numbers', (share, least, most) => {
  APP.PlayerPrefsManager.SetFloat('DamageLabelCount', share);
  ObjectPond.initHitDamage();
  const shown = Array.from({ length: 100 }, () => ObjectPond.getDamageNumber()).filter(Boolean).length;
  expect(shown).toBeGreaterThanOrEqual(least);
  expect(shown).toBeLessThanOrEqual(most);
});

test('an effect appears where it was placed before it was loaded, and plays once', async () => {
  const effect = new SpineMovie();
  effect.init('Bullet/blast', 'effect', 'show', [0]);
  // Set before a frame has passed, so the position has to be kept until the prefab's node exists.
  effect.setPosition(30, 40);
  await pass(FRAME);
  const [node] = MyTS.uiUpNode.children;
  expect([node!.x, node!.y, node!.find('effect/area')!.active]).toEqual([30, 40, false]);
  await pass(0.2);
  expect(MyTS.uiUpNode.children).toHaveLength(0);
});

test('a text rises for 60 frames, and a new one starts in the middle', async () => {
  const node = new Node('cueNode');
  stage.addChild(node);
  Cue.init(node.addComponent(Label));
  Cue.addCue('one');
  for (let i = 0; i < 30; i++) Cue.run();
  Cue.addCue('two');
  expect([node.y, node.active]).toEqual([0, true]);
  // The second text restarted the count at 0, so 59 runs leave it visible at height 59 and the
  // 60th hides it.
  for (let i = 0; i < 59; i++) Cue.run();
  expect([node.y, node.active]).toEqual([59, true]);
  Cue.run();
  expect(node.active).toBe(false);
});

test('equal sounds play only once in six frames', () => {
  const play = vi.spyOn(Platform.audio, 'play').mockResolvedValue(null);
  const sounds = new PlaySoundManager();
  // The counts accumulate. Frame 14 is four frames after the first sound and adds nothing; frame
  // 16 is six after it and plays again.
  const heard = [10, 14, 16].map((frame) => {
    MyTS.frame = frame;
    sounds.play('hit', { sound: 'sound_hit1' });
    sounds.play(`other ${frame}`, null);
    return play.mock.calls.length;
  });
  expect(heard).toEqual([1, 1, 2]);
});
