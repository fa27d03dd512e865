/*
 * Follows the music of one battle, from its first tune to the tune of the home screen, by
 * recording the names passed to a replaced `play`.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { Platform } from '../../core/platform/platform.ts';
import { Node } from '../../engine/node/node.ts';
import { stage } from '../../engine/node/scene.ts';
import { pass, resetEngine } from '../../engine/testing.ts';
import { Label } from '../../engine/text/label.ts';
import { EventString, GameEvent } from '../core/game-event.ts';
import type { Animal } from '../enemies/animal.ts';
import { FightMusic } from './fight-music.ts';

afterEach(() => vi.restoreAllMocks());

const falls = (isGiant: boolean) =>
  GameEvent.dispathEvent(EventString.AnimalDestroy, { animalTabel: { isGiant: () => isGiant } } as Animal);

test('the tunes take turns, and a boss has its own tune until it dies', async () => {
  resetEngine();
  const played: string[] = [];
  vi.spyOn(Platform.bgmAudio, 'play').mockImplementation(async (name) => void played.push(name));
  const view = new Node();
  stage.addChild(view);
  const music = new FightMusic(view.addComponent(Label));
  music.begin();
  // Longer than the 76.8 seconds of the first tune, but too short for the third.
  await pass(80);
  expect(played.splice(0)).toEqual(['bgm_fight', 'bgm_fight2']);
  GameEvent.dispathEvent(EventString.BossComes);
  falls(false);
  await pass(80);
  // The fall of a small enemy doesn't end the boss's tune, nor does time.
  expect(new Set(played.splice(0))).toEqual(new Set(['bgm_boss']));
  falls(true);
  expect(played.splice(0)).toEqual(['bgm_fight3']);
  music.end();
  GameEvent.dispathEvent(EventString.BossComes);
  // After `end`, a boss no longer changes the music.
  expect(played).toEqual(['bgm_zhucheng']);
});
