/*
 * Runs the real wall with the battle's prefab and drives it through game events, as enemies and
 * cards do. `build()` makes a new wall of 1000 blood with the figures under test. Hits go in as
 * events and frames through `pass()`; results are read from `MyTS`, the label, the reports and the
 * two recorded event lists. With 1000 blood, a share in thousandths equals its amount in points.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { loadRows } from '../../config/testing.ts';
import { assets } from '../../engine/assets/assets.ts';
import { instantiate } from '../../engine/assets/instantiate.ts';
import { Node } from '../../engine/node/node.ts';
import { stage } from '../../engine/node/scene.ts';
import { folderFiles } from '../../engine/platform/node-files.ts';
import { resetEngine, until } from '../../engine/testing.ts';
import { Label } from '../../engine/text/label.ts';
import { EventString, GameEvent, type PetBulletRequest } from '../core/game-event.ts';
import { MyTS } from '../core/my-ts.ts';
import { ObjectPond } from '../core/object-pond.ts';
import { beginBattle } from '../core/testing.ts';
import { WallBlood } from './wall-blood.ts';

let sent: ReturnType<typeof beginBattle>;
let wall: WallBlood;
let view: Node;
const requests: PetBulletRequest[] = [];
const results: number[] = [];
/**
 * Kept as constants because `afterEach` has to remove the same functions that `beforeEach` added.
 */
const onRequest = (request: PetBulletRequest) => requests.push(request);
const onResult = (result: number) => results.push(result);

/** Builds a wall. `figures`: combat values of the character. */
async function build(figures: Partial<typeof MyTS> = {}): Promise<void> {
  resetEngine(folderFiles('build/bundles'));
  await loadRows({ TableItem: [{ id: 1901000, spinePath: ['1901_Fence'] }] });
  sent = beginBattle();
  MyTS.uperNode = new Node();
  // Must come before the wall is built: its constructor copies `wallBlood` to `leftBlood` and
  // converts the position of the numbers through `uperNode`.
  Object.assign(MyTS, { wallBlood: 1000, ...figures });
  // The wall skips its floating numbers when it gets null here.
  vi.spyOn(ObjectPond, 'getHitDamage').mockReturnValue(null);
  view = instantiate(await until(assets.load('ui:battle/uiBattle', 'prefab')));
  stage.addChild(view);
  wall = new WallBlood(view);
}

const hit = (damage: number) => GameEvent.dispathEvent(EventString.AnimalAttackWall, 300_002, damage);
const shown = () => view.find('home/bloodProgress/bloodValue')!.getComponent(Label)!.text;
/** Changes of the wall's blood in the reports: [cause, change, blood left]. */
const changes = () => sent.map(({ body }) => [body.type, body.damage, body.leftBlood]);

function pass(frames: number): void {
  for (let i = 0; i < frames; i++) wall.run();
}

beforeEach(() => {
  // Emptied in place, since the listeners push to these same arrays.
  requests.length = results.length = 0;
  GameEvent.addEventListener(EventString.AddPetBullet, onRequest);
  GameEvent.addEventListener(EventString.GameOver, onResult);
});

afterEach(() => {
  // Without this, the old wall would still listen and change the shared `MyTS.leftBlood` in the
  // next test.
  wall.classOver();
  GameEvent.removeEventListener(EventString.AddPetBullet, onRequest);
  GameEvent.removeEventListener(EventString.GameOver, onResult);
  vi.restoreAllMocks();
});

// Blood left after each hit. A defence of 50 turns 60 into 10, and 30 into the minimum of 1. A
// shield of 100 lets 30 of 130 through. The hit of 760 would leave 24%, which starts the immunity
// but still counts itself; only the next hit is ignored.
test.each<[name: string, figures: Partial<typeof MyTS>, hits: number[], left: number[]]>([
  ['defence leaves at least one', { wallDefence: 50 }, [60, 30], [990, 989]],
  ['the shield takes what it can', { wallShield: 100 }, [30, 70, 40], [1000, 1000, 960]],
  ['a hit goes through the rest of the shield', { wallShield: 100 }, [130, 10], [970, 960]],
  [
    'all but one of the resisted hits do nothing',
    { wallResistDamageWave: 3 },
    [10, 10, 10],
    [1000, 1000, 990],
  ],
  ['below a quarter it is immune', { resistDamageWhenBloodPercent25: 5 }, [760, 100], [240, 240]],
])('%s', async (_, figures, hits, left) => {
  await build(figures);
  const after = hits.map((damage) => {
    hit(damage);
    return MyTS.leftBlood;
  });
  expect(after).toEqual(left);
});

test('the shield is renewed after a minute, invulnerability never', async () => {
  await build({ wallShield: 100, resistDamageWhenBloodPercent25: 5 });
  // The shield takes 100 of the 900. The other 800 leave 20%, so the immunity starts, and its 5
  // frames are used up by `pass(5)`.
  hit(900);
  expect([MyTS.leftBlood, shown()]).toEqual([200, '200']);
  pass(5);
  hit(10);
  expect(MyTS.leftBlood).toBe(190);
  pass(2400);
  // The shield's time has run out by now, so this hit first refills it to 100 and then takes 20
  // from it.
  hit(20);
  expect([MyTS.leftBlood, shown()]).toEqual([190, '190(80)']);
});

test('the wall sends out its chariot for each fifth of its blood that is lost, once per hit', async () => {
  await build();
  // Each entry is the whole list of requests so far. At 530 blood only 0.8 is sent, though 0.6 is
  // passed too; the next hit, at 520, sends 0.6. The last two stay above 0.4.
  const marks = [470, 10, 10, 10].map((damage) => {
    hit(damage);
    return requests.map(({ triggerValue }) => triggerValue);
  });
  expect(marks).toEqual([[0.8], [0.8, 0.6], [0.8, 0.6], [0.8, 0.6]]);
  expect(requests[0]).toMatchObject({ id: 30230, triggerContent: 'wall blood reduce:0.8', petType: 10 });
});

test('heals stop at full blood, and are reported with their cause', async () => {
  await build({ bloodUpWhenKillAnimal: 20, bloodUpWhenKillBoss: 100, bloodUpWhenSkillUp: 50 });
  hit(400);
  wall.killed(300_003, true, false);
  // Neither a boss nor an ordinary kill: a bottle heals nothing, so no report follows.
  wall.killed(300_004, false, true);
  GameEvent.dispathEvent(EventString.WallBloodChange, 10000000, 100, 2);
  wall.picked();
  GameEvent.dispathEvent(EventString.WallBloodFull, 3);
  // The blood is already full, and a change of 0 isn't reported.
  GameEvent.dispathEvent(EventString.WallBloodFull, 4);
  expect(changes()).toEqual([
    [1, -400, 600],
    [2, 100, 700],
    [2, 20, 720],
    [3, 100, 820],
    [5, 50, 870],
    [6, 130, 1000],
  ]);
});

test('the wall falls only once, and not after the end of the battle', async () => {
  await build();
  hit(1000);
  hit(10);
  wall.killed(300_003, false, false);
  expect([results, changes()]).toEqual([[0], [[1, -1000, 0]]]);

  // `build()` replaces `wall`, and `afterEach` reaches only the latest one. The first must stop
  // listening here.
  wall.classOver();
  await build();
  MyTS.isBattleOver = true;
  hit(2000);
  // The single 0 is still the defeat from the first half; the second wall adds none.
  expect([results, MyTS.leftBlood]).toEqual([[0], 1000]);
});
