import type { BulletTabel } from '../../src/battle/bullets/bullet-tabel.ts';
import { Pet2 } from '../../src/battle/bullets/pet2.ts';
import { EventString, GameEvent } from '../../src/battle/core/game-event.ts';
import { MyTS } from '../../src/battle/core/my-ts.ts';
import { UIBattle } from '../../src/battle/entry/ui-battle.ts';
import { addBullet } from '../../src/battle/referee/bullet-maker.ts';
import { Platform } from '../../src/core/platform/platform.ts';
import { clock } from '../../src/engine/clock/clock.ts';
import { HomeGame } from '../../test/game/home-game.ts';
import { enterBattle } from '../../test/game/in-battle.ts';
import type { BenchRow } from './row.ts';

const STAGE = 1010;
const ENEMIES = 300;
const PLAIN = 400;
const TURNED = 60;
/** Hits per frame. The busiest real battles reach 8 in their worst frame. */
const HITS = 10;
const FRAMES = 600;
/** Most milliseconds per frame. */
const LIMIT = 2;

/** `attackType` of bullets that only hit flying enemies. All enemies here walk, so these bullets never hit. */
const FLYING = 3;
const UP = { speedX: 0, speedY: 12, radian: Math.PI / 2, angle: 90 };
const SHOT = {
  ...{ triggerType: 'cd', triggerValue: 1, triggerContent: '', isFirst: true, isSilent: true },
  ...{ x: 0, y: 0, hitAnimal: null },
};

/** Measures a frame of a real battle that is fuller than any in the game. */
export default async function bench(): Promise<BenchRow[]> {
  const { log } = console;
  console.log = () => {};
  const game = await HomeGame.start();
  MyTS.isShowSkillSelect = false;
  enterBattle(STAGE);
  await game.until(() => MyTS.animalCounts > 0);
  const crowd = new Crowd(MyTS.uiNode.children[0]!.getComponent(UIBattle)!);
  const server = serverTime();
  let hits = 0;
  GameEvent.addEventListener(EventString.UpdateSelfBulletTabelBattleInfoStru, () => hits++);
  const times: number[] = [];
  for (let i = 0; i < FRAMES; i++) {
    crowd.fill();
    const begun = performance.now();
    server.spent = 0;
    clock.step(1 / 60);
    times.push(performance.now() - begun - server.spent);
    // Lets loads finish, as a browser does between two frames.
    await new Promise(setImmediate);
  }
  console.log = log;
  // The lower quartile: on a busy machine, other processes delay half of the frames.
  const milliseconds = times.slice(FRAMES / 2).sort((a, b) => a - b)[FRAMES / 8]!;
  return [
    {
      name: `a headless battle frame: ${ENEMIES} enemies, ${TURNED} turned and ${PLAIN} plain bullets, ${(hits / FRAMES).toFixed(0)} hits`,
      value: `${milliseconds.toFixed(2)} ms (under ${LIMIT})`,
      pass: milliseconds < LIMIT && hits >= HITS * FRAMES,
    },
  ];
}

/** Measures the time that the game server spends in this process. It isn't part of the client's frame. */
function serverTime(): { spent: number } {
  const time = { spent: 0 };
  const { socket } = Platform;
  const send = socket.send.bind(socket);
  socket.send = (data) => {
    const begun = performance.now();
    send(data);
    time.spent += performance.now() - begun;
  };
  return time;
}

/** Keeps the numbers of enemies and bullets constant. */
class Crowd {
  private readonly turned: BulletTabel;
  private readonly plain: BulletTabel;
  private readonly hitting: BulletTabel;
  private made = 0;

  constructor(private readonly battle: UIBattle) {
    const [shot, superShell] = this.role.bulletTabelArr;
    this.hitting = shot!;
    this.turned = withoutHits(shot!);
    this.plain = withoutHits(superShell!);
    const { animalHandleArr } = battle.battleManager.animalManager;
    const ups = { bloodUp: 1e6, damageUp: 0, armorUp: 1, reduceDamageUp: 1, dodgeUp: 1 };
    const spawn = { id: 1, levAnimalId: 1, ups, skillSelectTabel: null };
    for (let i = 0; i < ENEMIES; i++) {
      animalHandleArr[0]!.addAnimal(spawn, 340 * Math.sin(i * 1.7), 100 + 400 * Math.sin(i * 2.3), false);
    }
  }

  private get role() {
    return this.battle.pet_bulletManager.petBulletData.role;
  }

  fill(): void {
    this.keep(this.turned, TURNED);
    this.keep(this.plain, PLAIN);
    const { animalArr } = this.battle.battleManager.animalManager.animalHandleArr[0]!;
    for (let i = 0; i < HITS; i++) {
      const { x, y } = animalArr[(this.made * 7) % animalArr.length]!;
      this.add(this.hitting, x, y);
    }
  }

  private keep(tabel: BulletTabel, count: number): void {
    const { petBulletData } = this.battle.pet_bulletManager;
    const flying = petBulletData.getBulletArrByCollisionType(tabel.collisionType)!;
    const missing = count - flying.filter((bullet) => bullet.bulletTabel === tabel).length;
    for (let i = 0; i < missing; i++) {
      this.add(tabel, 340 * Math.sin(this.made * 1.3), 100 + 400 * Math.sin(this.made * 0.7));
    }
  }

  private add(tabel: BulletTabel, x: number, y: number): void {
    const pet = new Pet2();
    pet.bulletTabel = tabel;
    pet.setPetAttriStru(MyTS.roleAttriStru!);
    addBullet(this.battle.pet_bulletManager, pet, SHOT, UP).giveStartPosition(x, y);
    this.made++;
  }
}

/** A copy of the bullet's data with which it hits no enemy. */
function withoutHits(tabel: BulletTabel): BulletTabel {
  return Object.assign(Object.create(Object.getPrototypeOf(tabel)), tabel, { attackType: FLYING });
}
