/*
 * Fires single bullets and checks what surrounds their flight: the reports to the server, the roll
 * for ignoring damage reduction, the memory of touched enemies, and the sound. The field is opened
 * anew before each test, which also renews the list of sent messages. Bullets are driven by hand
 * through run and bulletDie, so the effect of a step can be read right after it.
 */
import { beforeEach, expect, test } from 'vitest';
import { FlightType } from '../../config/kinds.ts';
import { persistantRootNode } from '../../core/platform/persistant-root-node.ts';
import { Platform } from '../../core/platform/platform.ts';
import { Node } from '../../engine/node/node.ts';
import { AudioSource } from '../../engine/sound/audio-source.ts';
import { pass, resetEngine } from '../../engine/testing.ts';
import { MyTS } from '../core/my-ts.ts';
import { importantStream } from '../core/random-stream.ts';
import { RandomStru } from '../core/random-stru.ts';
import type { beginBattle } from '../core/testing.ts';
import { holdSounds } from './firing-sound.ts';
import { fireBullet, openField, tabelOf, targetAt } from './testing.ts';

let sent: ReturnType<typeof beginBattle>;

beforeEach(async () => {
  sent = await openField();
});

test('the server gets a report when a bullet starts, and when it ends', () => {
  const row = tabelOf({
    id: 10110,
    bulletName: 'blade',
    collisionType: FlightType.shot,
    collision: 1,
    moveSpeed: 5,
    otherSetting: 'moveType:1',
  });
  // The target is straight above the start, so the whole speed shows up in speedy: moveSpeed 5 in
  // the table gives 10 per frame.
  const bullet = fireBullet(row, 30, 40, targetAt(30, 400));
  bullet.giveUploadServerData('cd', 10110, 'why', 1, true, false);
  expect(sent).toEqual([]);
  MyTS.frame = 7;
  // The first run aims the bullet and then reports it, stamped with frame 7. The second must add
  // no report, because isLoadOver is already set.
  bullet.run();
  bullet.run();
  bullet.bulletDie();
  const who = { frame: 7, unitId: bullet.serverId, bulletId: 10110, skillName: 'blade' };
  expect(sent.map(({ name, body }) => [name, body.data])).toEqual([
    [
      'C2S_AddBullet',
      [
        expect.objectContaining({
          ...who,
          lifeType: 1,
          isFirstAttack: true,
          startPosX: 30,
          startPosY: 40,
          speedy: 10,
        }),
      ],
    ],
    ['C2S_BulletOver', [who]],
  ]);
});

test('a random number decides on ignoring damage reduction, only if the character has that attribute', () => {
  // The bullet with chance 0 must not draw, or it would use up the 1 and leave the queue one
  // short. The others have chance 0.5, where 5001 still succeeds and 5002 fails.
  importantStream.queue = [1, 5002, 5001].map((value) => new RandomStru(1, value));
  const reductions = [0, 500, 500, 500].map((chance) => {
    MyTS.ignoreReduceDamage = chance;
    return fireBullet(tabelOf({ collisionType: FlightType.strike })).ignoreReduceDamage;
  });
  expect(reductions).toEqual([0, 600, 0, 600]);
});

test('a bullet remembers an enemy that it has touched, until the enemy dies', () => {
  const [one, other] = [targetAt(0, 0), targetAt(0, 0)];
  const bullet = fireBullet(tabelOf({ collisionType: FlightType.shot }));
  bullet.collisionAnimal(true, one);
  // Without `once`, an enemy is remembered only if the table row has hit type 3, as the marking
  // bullet's row below does.
  bullet.collisionAnimal(false, other);
  expect([bullet.isCollisionAnimal(one), bullet.isCollisionAnimal(other)]).toEqual([true, false]);
  bullet.deleteCollisionAnimal(one);
  expect(bullet.isCollisionAnimal(one)).toBe(false);
  const marking = fireBullet(tabelOf({ collisionType: FlightType.ground, speedSHitType: 3 }));
  marking.collisionAnimal(false, one);
  expect(marking.isCollisionAnimal(one)).toBe(true);
});

test('a sustained sound pauses with the battle, and ends with its bullet, even before it has begun', async () => {
  const device = resetEngine({ music: { 'sounds/head': ['sound', 0.2], 'sounds/loop': ['sound', 1] } });
  for (const name of ['audioNode', 'musicNode']) {
    const node = new Node(name);
    node.addComponent(AudioSource);
    persistantRootNode.add(node);
  }
  Platform.init();
  const heard = () => device.played.filter(({ isPlaying }) => isPlaying).map(({ address }) => address);
  const fire = (sound: string) => {
    const bullet = fireBullet(
      tabelOf({ collisionType: FlightType.beam, sound, otherSetting: 'isSoundSustain:1' }),
    );
    bullet.isPlaySound = true;
    bullet.isPlayAudio();
    return bullet;
  };
  const bullet = fire('head_loop');
  await pass(0.1);
  expect(heard()).toEqual(['music/sounds/head.wav']);
  // The head is over by now. The loop is set up with 1 but still plays after 3, because a
  // sustained sound repeats.
  await pass(3);
  expect(heard()).toEqual(['music/sounds/loop.wav']);
  holdSounds(true);
  expect(heard()).toEqual([]);
  holdSounds(false);
  expect(heard()).toEqual(['music/sounds/loop.wav']);
  bullet.bulletDie();
  expect(heard()).toEqual([]);

  // The bullet dies while its sound is still being started, so stop has no source to end yet.
  // FiringSound notes that it is over and stops the source as soon as it arrives.
  fire('loop').bulletDie();
  await pass(1);
  expect(heard()).toEqual([]);
});
