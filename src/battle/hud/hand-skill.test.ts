/*
 * Drives the arcane skill button through three attempts against a stubbed battle manager: one that
 * casts, one refused while the first skill is still active, and one that casts the second skill.
 * Spies replace the cues and the icon loads, so the refusal text and the order of icons are read
 * from their recorded calls.
 */
import { expect, test, vi } from 'vitest';
import { resourceManager } from '../../core/resources/resource-manager.ts';
import { Sprite } from '../../engine/look/sprite.ts';
import { Node } from '../../engine/node/node.ts';
import { stage } from '../../engine/node/scene.ts';
import { resetEngine, tap } from '../../engine/testing.ts';
import { Label } from '../../engine/text/label.ts';
import { Cue } from '../core/cue.ts';
import { EventString, GameEvent } from '../core/game-event.ts';
import { beginBattle } from '../core/testing.ts';
import type { PetBulletManager } from '../referee/pet-bullet-manager.ts';
import { HandSkill } from './hand-skill.ts';

/** Battle frames until there is energy for another use. */
const LOADING = 3001;

test('several arcane skills share the button in turn, and only one is active at a time', async () => {
  resetEngine();
  beginBattle(1);
  const cue = vi.spyOn(Cue, 'addCue').mockImplementation(() => {});
  const load = vi.spyOn(resourceManager, 'loadSprite$').mockResolvedValue(null);
  const arcane = (id: number) => ({
    bulletTabel: { id, icon: id },
    petActive: false,
    setPetActive(isActive: boolean) {
      this.petActive = isActive;
    },
  });
  const handPetArr = [arcane(20100), arcane(20150)];
  const addBulletByPet = vi.fn();
  const view = new Node();
  stage.addChild(view);
  const add = (name: string) => {
    const node = new Node(name);
    view.addChild(node);
    return node;
  };
  // These names match the parts that `HandSkill` binds in its view.
  for (const name of ['needEnergy', 'curEnergy']) add(name).addComponent(Label);
  add('handSkillLevBack');
  const icon = add('handSkillLevIcon');
  icon.addComponent(Sprite);
  Object.assign(icon, { x: 100, y: 100, width: 80, height: 80 });
  const skill = new HandSkill(view, {
    petBulletData: { handPetArr },
    addBulletByPet,
  } as unknown as PetBulletManager);
  // Until this event arrives, the button is hidden and has no click handler.
  GameEvent.dispathEvent(EventString.PetBulletDataLoadOver);
  const use = async () => {
    // 3001 frames of 0.05 give about 150.05, just above the 150 that a cast must exceed.
    for (let i = 0; i < LOADING; i++) skill.run();
    await tap(icon);
    // Lists the ids of all casts so far, not just the latest.
    return addBulletByPet.mock.calls.map(([, , id]) => id);
  };
  expect(await use()).toEqual([20100]);
  // The refused tap adds no cast and leaves the skill's turn unchanged.
  expect(await use()).toEqual([20100]);
  expect(cue).toHaveBeenLastCalledWith('正在释放技能，请稍后释放');
  for (const pet of handPetArr) pet.setPetActive(false);
  expect(await use()).toEqual([20100, 20150]);
  // The event loads the first icon and each successful cast loads the next; the refused tap loads
  // none.
  expect(load.mock.calls.map(([path]) => path.split('/').at(-1))).toEqual(['20100', '20150', '20100']);
  skill.classOver();
});
