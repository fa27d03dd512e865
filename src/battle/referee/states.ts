// What a hit does to an enemy besides its damage: states such as frozen or burning, pushes and pulls. Chances,
// durations and distances are columns of the skills (`content/tables/battle/skills`); cards raise them. Which enemies
// are immune: columns `resist…` in `content/tables/battle/enemies`.

import type { Bullet } from '../bullets/bullet.ts';
import type { BulletTabel } from '../bullets/bullet-tabel.ts';
import { BloodCause, BloodMode } from '../core/blood-change.ts';
import { rollChance } from '../core/chance.ts';
import { MyTS } from '../core/my-ts.ts';
import { Skill } from '../core/named-skills.ts';
import type { Animal } from '../enemies/animal.ts';
import type { AnimalTabel } from '../enemies/animal-tabel.ts';
import { State } from '../enemies/control-states.ts';
import { damageOf } from './damage.ts';

/** Abyss rules that halve a state have this id plus the state's number. The damage of burning isn't halved. */
const HALF_STATE_RULE = 200;

/** Extra damage of tornadoes to burning enemies: twice a second for three seconds. */
const TORNADO_BURN_FRAMES = 3 * MyTS.normalFrame;
const TORNADO_BURN_INTERVAL = 20;

type Resistance = Exclude<Extract<keyof AnimalTabel, `resist${string}`>, 'resistNatureArr'>;

/** A state or a lasting change of blood that a hit may cause. */
interface Effect {
  /** What the random number is used for, in the report to the server. */
  useTo: string;
  resistance: Resistance;
  isCarried(row: BulletTabel): boolean;
  hitType: 'stateHitType' | 'speedSHitType' | 'bloodHitType' | 'blood2HitType';
  chance(row: BulletTabel): number;
  begin(bullet: Bullet, animal: Animal): void;
}

const longer = () => 1 + MyTS.badStateFramesUp / 1000;

function stateFrames(row: BulletTabel, state: number): number {
  return MyTS.getType2Mode(HALF_STATE_RULE + state) ? row.stateFrames / 2 : row.stateFrames;
}

function changeBlood(
  { bulletTabel, serverId }: Bullet,
  animal: Animal,
  mode: number,
  value: number,
  frames: number,
  every: number,
): void {
  const { id, bulletName, belongBulletId } = bulletTabel;
  animal.changeBlood(
    BloodCause.bullet,
    mode,
    value,
    frames * longer(),
    every,
    serverId,
    id,
    bulletName,
    belongBulletId,
  );
}

const state = (type: number) =>
  ({
    isCarried: ({ stateType }: BulletTabel) => stateType === type,
    hitType: 'stateHitType',
    chance: (row: BulletTabel) => row.getStateProbability(),
  }) as const;

/** Frozen, stunned or paralysed: the enemy doesn't move. */
const hold = (type: number, useTo: string, resistance: Resistance): Effect => ({
  useTo,
  resistance,
  ...state(type),
  begin({ bulletTabel }, animal) {
    const frames = stateFrames(bulletTabel, type);
    animal.addState(type, frames, bulletTabel.belongBulletId);
    animal.addSpeedScale(0, frames * longer(), bulletTabel.belongBulletId);
  },
});

const burn = (type: number, mode: number, value: (bullet: Bullet, animal: Animal) => number): Effect => ({
  useTo: 'combustiono',
  resistance: 'resistCombustiono',
  ...state(type),
  begin(bullet, animal) {
    const { bulletTabel } = bullet;
    const frames = stateFrames(bulletTabel, State.burning) * longer();
    animal.addState(type, frames, bulletTabel.belongBulletId);
    const burnt = value(bullet, animal) * bulletTabel.getCombustionoValue();
    changeBlood(bullet, animal, mode, -burnt, bulletTabel.stateFrames, bulletTabel.stateFrequency);
  },
});

/**
 * All effects of a hit, in the order in which their chances are rolled: frozen, stunned, paralysed, burning, slowed,
 * bleeding. Chances and durations are columns of the skills (`content/tables/battle/skills`), such as `stateFrames`.
 * Columns `resist…` of `content/tables/battle/enemies` say which enemies are immune.
 */
const EFFECTS: readonly Effect[] = [
  hold(State.frozen, 'frost', 'resistFrost'),
  hold(State.stunned, 'vertigo', 'resistVertigo'),
  hold(State.paralysed, 'paralysis', 'resistParalysis'),
  burn(State.burning, BloodMode.blood, damageOf),
  burn(State.burningByShare, BloodMode.share, () => 1),
  {
    useTo: 'speed scale',
    resistance: 'resistModerate',
    isCarried: (row) => row.getSpeedScale() !== 1,
    hitType: 'speedSHitType',
    chance: (row) => row.getSpeedSProbability(),
    begin({ bulletTabel }, animal) {
      const frames = bulletTabel.speedSFrames * longer();
      animal.addSpeedScale(bulletTabel.getSpeedScale(), frames, bulletTabel.belongBulletId);
    },
  },
  {
    useTo: 'reduce blood type 1',
    resistance: 'resistBleed',
    isCarried: ({ bloodValue }) => bloodValue !== 0,
    hitType: 'bloodHitType',
    chance: (row) => row.getBloodProbability(),
    begin(bullet, animal) {
      const { bulletTabel } = bullet;
      const lost = damageOf(bullet, animal) * bulletTabel.getBloodValue();
      changeBlood(
        bullet,
        animal,
        BloodMode.blood,
        -lost,
        bulletTabel.bloodFrames,
        bulletTabel.bloodFrequency,
      );
    },
  },
  {
    useTo: 'reduce blood type2',
    resistance: 'resistBleed',
    isCarried: ({ blood2Value }) => blood2Value !== 0,
    hitType: 'blood2HitType',
    chance: (row) => row.getBlood2Probability(),
    begin(bullet, animal) {
      const { bulletTabel } = bullet;
      const { blood2Frames, blood2Frequency } = bulletTabel;
      changeBlood(
        bullet,
        animal,
        BloodMode.share,
        -bulletTabel.getBlood2Value(),
        blood2Frames,
        blood2Frequency,
      );
    },
  },
];

/** Rolls the chances of all effects of a hit, for an enemy that has survived it. */
export function hanleAnimal(bullet: Bullet, animal: Animal): void {
  animal.resetLight();
  const { bulletTabel, serverId } = bullet;
  for (const { useTo, resistance, isCarried, hitType, chance, begin } of EFFECTS) {
    if (!isCarried(bulletTabel) || !isConform(bulletTabel[hitType], bullet, animal)) continue;
    if (animal.animalTabel[resistance] || animal.isResistDebuff()) continue;
    if (rollChance(useTo, serverId, bulletTabel.id, chance(bulletTabel))) begin(bullet, animal);
  }
  const fanned = MyTS.extraDamageWhenTormadoHitCombustion / 1000;
  if (fanned !== 0 && bulletTabel.belongBulletId === Skill.tornado && animal.isHasStateType(State.burning))
    changeBlood(
      bullet,
      animal,
      BloodMode.share,
      -fanned / (TORNADO_BURN_FRAMES / TORNADO_BURN_INTERVAL),
      TORNADO_BURN_FRAMES,
      TORNADO_BURN_INTERVAL,
    );
}

/** Pushes the enemy back, and pulls it to the bullet. */
export function hanleAnimal2(bullet: Bullet, animal: Animal): void {
  const { bulletTabel } = bullet;
  const { resistRepel, resistTraction } = animal.animalTabel;
  const repel = bulletTabel.getHitRepel();
  if (!resistRepel && repel !== 0 && isConform(bulletTabel.repelHitType, bullet, animal))
    animal.addRepel(repel);
  const speed = bulletTabel.getTractionSpeed();
  if (resistTraction || speed === 0) return;
  animal.addTraction(
    bullet.getCollisionPosX(),
    bullet.getCollisionPosY(),
    speed,
    bulletTabel.damageFrequency,
  );
}

/** Which hits have an effect: 1 all, 2 only the bullet's first, 3 only the first on each enemy. */
export function isConform(hitType: number, bullet: Bullet, animal: Animal): boolean {
  if (hitType === 2) return bullet.isFirstHit;
  if (hitType === 3) return !bullet.isCollisionAnimal(animal);
  return hitType === 1;
}
