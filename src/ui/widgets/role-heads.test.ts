/*
 * Checks the player heads in a started game: one that a list reuses for several players, and one
 * that follows the data of the player. Both tests put their nodes on the shared stage, then read
 * texts and pictures back through helpers that search by node name at any depth.
 */
import { beforeAll, expect, it } from 'vitest';
import { roleInfo } from '../../../content/views/kit/players.ts';
import { placeChildren } from '../../../tools/content/place-children.ts';
import { ResTablesConfig } from '../../config/res-tables-config.ts';
import { APP } from '../../core/app.ts';
import { EventManager } from '../../core/events/event-manager.ts';
import { EventType } from '../../core/events/event-type.ts';
import { assetLoader } from '../../core/resources/asset-loader.ts';
import { ResLoadBase } from '../../core/resources/res-load-base.ts';
import { instantiate } from '../../engine/assets/instantiate.ts';
import { ProgressBar } from '../../engine/controls/progress-bar.ts';
import { Sprite } from '../../engine/look/sprite.ts';
import { Node } from '../../engine/node/node.ts';
import { stage } from '../../engine/node/scene.ts';
import { pass, until } from '../../engine/testing.ts';
import { Label } from '../../engine/text/label.ts';
import { startGame } from '../../start/testing.ts';
import { RoleHead } from './role-head.ts';
import { UIRoleHead } from './ui-role-head.ts';

beforeAll(async () => {
  await startGame();
  const prefab = await until(assetLoader.loadRes('home/UIRoleHead', 'prefab', null, 'ui'));
  new ResLoadBase().singlePrefabPushToDic(prefab.name, prefab);
});

/**
 * The `!` only satisfies the type checker. An unknown name gives undefined, on which
 * `getComponent` throws, and of equal names the first one counts.
 */
const find = (root: Node, name: string) => [...root.descendants()].find((node) => node.name === name)!;
const textOf = (root: Node, name: string) => find(root, name).getComponent(Label)!.text;
/**
 * An empty sprite gives undefined here, which the first test expects for its last head.
 */
const pictures = (root: Node) =>
  ['IconHead', 'IconFrame'].map((name) => find(root, name).getComponent(Sprite)!.picture?.name);

it('reuses one head for each player of a list', async () => {
  const parent = new Node();
  stage.addChild(parent);
  const head = new RoleHead(parent);
  head.Show(101010, 4800002, 7);
  // Pictures may arrive after `Show` has returned, so time passes before the look at them.
  await pass(0.1);
  expect([pictures(parent), textOf(parent, 'level')]).toEqual([['101010', '4800002'], '7']);
  // Ids of 0 stand for a player without a choice, and lead to the pictures 905010 and 4800000.
  head.Show(0, 0, 8);
  await pass(0.1);
  expect([pictures(parent), textOf(parent, 'level')]).toEqual([['905010', '4800000'], '8']);
  // No picture is expected for frame 1, so the 4800000 of the call before must be gone. The single
  // child proves that three calls made one head.
  head.Show(101010, 1, 9);
  await pass(0.1);
  expect([pictures(parent), parent.children.length]).toEqual([['101010', undefined], 1]);
});

it('follows changes of the player until its screen closes', async () => {
  // Half of what level 3 needs makes the expected progress exactly 0.5, whatever the table says.
  const need = ResTablesConfig.Ins.getTableByName('TableExp')[3]!.exp;
  const info = instantiate(placeChildren(roleInfo(), () => undefined));
  stage.addChild(info);
  APP.DATA.Role.OpData({ id: 5, name: '阿狸', level: 3, exp: need / 2 });
  new UIRoleHead(info);
  const progress = () => find(info, 'exp_slider').getComponent(ProgressBar)!.progress;
  expect([textOf(info, 'role_name'), textOf(info, 'level'), progress()]).toEqual(['阿狸', '3', 0.5]);
  // Writing the fields tells nobody, so the event has to follow. At level 200 the bar is expected
  // to be full, although `exp` is unchanged.
  Object.assign(APP.DATA.Role, { name: '守城人', level: 200 });
  EventManager.TriggerListener(EventType.OnUserInfoChange);
  expect([textOf(info, 'role_name'), progress()]).toEqual(['守城人', 1]);
  // The later change must not reach the destroyed view, so its label keeps the name it had.
  info.destroy();
  await pass(0.1);
  APP.DATA.Role.name = '别人';
  EventManager.TriggerListener(EventType.OnUserInfoChange);
  expect(textOf(info, 'role_name')).toBe('守城人');
});
