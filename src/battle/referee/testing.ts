import { vi } from 'vitest';
import { Node } from '../../engine/node/node.ts';
import { pass } from '../../engine/testing.ts';
import type { Bullet } from '../bullets/bullet.ts';
import type { PetBulletData } from '../bullets/pet-bullet-data.ts';
import { BOX, fireBullet, openField as openBullets, tabelOf } from '../bullets/testing.ts';
import { DataHandle } from '../core/data-handle.ts';
import { MyTS } from '../core/my-ts.ts';
import { PlaySoundManager } from '../core/play-sound-manager.ts';
import { importantStream } from '../core/random-stream.ts';
import { RandomStru } from '../core/random-stru.ts';
import type { Animal } from '../enemies/animal.ts';
import { type Field, type Level, openField } from '../enemies/testing.ts';
import { BattleManager } from './battle-manager.ts';
import { CollisionPass } from './collision-pass.ts';
import { PetBulletManager } from './pet-bullet-manager.ts';

/** Nodes of the battle's screen: the layers for bullets, and the places of the player's side. */
const PARTS = [
  ...['bulletSceneGround', 'bulletSceneTank', 'bulletScene', 'mouseTouchScene', 'aimLine'],
  ...['role', 'robot', 'pet1', 'pet2', 'pet20'],
];

/** A battle with both sides, on a field of 720 by 1334. The player's attack is 100. */
export class Match {
  readonly shooting = new PetBulletManager();
  readonly referee = new BattleManager();
  /** What random numbers were used for, each with the chance or range that it was compared with. */
  readonly uses: (string | number | undefined)[][] = [];
  private readonly pass = new CollisionPass(
    this.shooting,
    this.referee.animalManager,
    new PlaySoundManager(),
  );

  constructor(readonly field: Field) {
    vi.spyOn(DataHandle, 'useRandom').mockImplementation((_tp, useTo, _id1, _id2, _id, _value, ...range) => {
      this.uses.push([useTo, ...range]);
    });
  }

  get data(): PetBulletData {
    return this.shooting.petBulletData;
  }

  /** Adds an enemy whose hit box is centred here. The first kind is 60 by 100, others have no size. */
  enemy(x = 0, y = 0, kind = 1): Animal {
    const animal = this.field.add(kind);
    animal.setPosition(animal.x + x - animal.getCollisionPosX(), animal.y + y - animal.getCollisionPosY());
    return animal;
  }

  /** Adds a bullet whose hit box of 40 by 20 is centred here. It stands still unless its skill has a speed. */
  bullet(columns: Parameters<typeof tabelOf>[0], x = 0, y = 0, target: Animal | null = null): Bullet {
    const bullet = fireBullet(
      tabelOf({ collision: 9, otherSetting: 'moveType:3', ...columns }),
      x,
      y,
      target,
    );
    bullet.petAttriStru.attack = 100;
    this.data.getBulletArrByCollisionType(bullet.bulletTabel.collisionType)!.push(bullet);
    bullet.run();
    return bullet;
  }

  /** Runs one hit check and returns the damage to each enemy. `numbers`: the next random numbers, 1 to 10000. */
  checkHits(...numbers: number[]): number[] {
    importantStream.queue = numbers.map((value, i) => new RandomStru(i + 1, value));
    const before = this.field.animals.map(({ leftBlood }) => leftBlood);
    this.pass.collisionCheck();
    return this.field.animals.map(({ leftBlood }, i) => before[i]! - leftBlood);
  }

  /** Runs battle frames as the game's loop does. */
  run(frames = 1): void {
    for (let i = 0; i < frames; i++) {
      this.shooting.run();
      this.referee.run();
      this.shooting.bulletDelletCheck();
      MyTS.run();
    }
  }

  /** All bullets in flight, by collision type, the oldest first. */
  get bullets(): Bullet[] {
    return [...this.data.bulletArrs.values()].flat();
  }

  close(): void {
    this.shooting.clasOver();
    this.referee.classOver();
    this.field.close();
  }
}

export async function openMatch(level: Level = {}): Promise<Match> {
  // The views of bullets stay loaded between tests. Figures of shooters are missing, which is logged.
  await openBullets();
  vi.spyOn(console, 'error').mockImplementation(() => {});
  const skills = level.skills?.map((skill) => ({ bulletName: 'test', prefabName: BOX, ...skill }));
  const field = await openField({ ...level, skills });
  field.manager.classOver();
  const match = new Match(field);
  const { shooting, referee } = match;
  Object.assign(field, { manager: referee.animalManager });
  Object.assign(MyTS, { damageMin: 1, damageMax: 1, extraDamageUP: 1, wallBlood: 100, leftBlood: 100 });
  MyTS.roleAttriStru!.attack = 100;

  for (const name of PARTS) field.view.addChild(new Node(name));
  shooting.init(field.view);
  referee.init(field.view, shooting);
  referee.reset();
  while (!MyTS.isPetBulletDataLoadOver) await pass(0);
  await pass(0);
  return match;
}
