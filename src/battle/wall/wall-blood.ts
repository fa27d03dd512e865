import { SkillType } from '../../config/kinds.ts';
import { ResTablesConfig } from '../../config/res-tables-config.ts';
import { Node } from '../../engine/node/node.ts';
import { type Bound, bindParts } from '../../ui/view/parts.ts';
import { DataHandle } from '../core/data-handle.ts';
import { EventString, GameEvent } from '../core/game-event.ts';
import { MyTS } from '../core/my-ts.ts';
import { Skill } from '../core/named-skills.ts';
import { ObjectPond } from '../core/object-pond.ts';
import { BloodBar } from './blood-bar.ts';
import { HealingPet } from './healing-pet.ts';
import { Wall } from './wall.ts';

/** Causes of changes to the wall's blood, in the reports to the server. */
export enum Cause {
  hit = 1,
  kill = 2,
  card = 3,
  pet = 4,
  pick = 5,
  bottles = 6,
}

/** Length of the full blood bar. Numbers appear at the end of its red part. */
const BAR = 600;
const SHIELD_SECONDS = 60;
/**
 * Shares of the wall's blood below which it sends out its chariot. The first one already comes when an enemy is near:
 * `triggerRange` in `content/tables/battle/skills/wall.ts`, with its damage.
 */
const CHARIOT_SHARES = [0.8, 0.6, 0.4, 0.2];

const HEAL = 7;
const LOSS = 8;
const LOST = 0;

const PARTS = {
  home: Node,
  bloodChangeLabelPosition: Node,
};

/**
 * The wall's life: damage by enemies, defence, shield, heals, and the defeat when no blood is left. Full life and
 * defence: `content/tables/growth/wall.ts` (levels), `character.ts` (at first), `gems.ts` and `skins.ts` beside it. Gems
 * also give a shield, a short immunity, and heals by kills and card picks. So far nothing gives hits that are ignored
 * (`wallResistDamageWave`). A partner (`healing-pet.ts`) and a card (`content/tables/battle/skills/hero.ts`) heal the
 * wall, too, but it isn't healed from level to level of the abyss. A fallen wall ends the battle: the player can't
 * revive it.
 */
export class WallBlood {
  private readonly ui: Bound<typeof PARTS>;
  private readonly bar: BloodBar;
  private readonly wall = new Wall();
  private readonly healingPet: HealingPet;
  private readonly numbersY: number;

  private wallShieldBlood = 0;
  private leftWallShieldFrames = 0;
  /** The wall takes no damage for a time, once in a battle (`resistDamageWhenBloodPercent25`). */
  private isTriggerResistDamage = false;
  private readonly wallTriggerTankArr = [...CHARIOT_SHARES];
  private isFallen = false;

  constructor(view: Node) {
    this.ui = bindParts(view, PARTS);
    this.bar = new BloodBar(view);
    const { home, bloodChangeLabelPosition } = this.ui;
    const { x, y } = bloodChangeLabelPosition.worldPosition;
    this.numbersY = MyTS.uperNode.toLocal(x, y).y;
    this.healingPet = new HealingPet(view, (skillId, amount) => this.heal(skillId, Cause.pet, amount));
    MyTS.leftBlood = MyTS.wallBlood;
    const [path = ''] = ResTablesConfig.Ins.getTableByName('TableItem')[MyTS.wallSkin]?.spinePath ?? [];
    this.wall.init(`Wall/${path}`, home);
    this.updateWallView();
    GameEvent.addEventListener(EventString.AnimalAttackWall, this.animalDamageWall, this);
    GameEvent.addEventListener(EventString.AnimalHitWall, this.animalHitWall, this);
    GameEvent.addEventListener(EventString.WallBloodChange, this.wallBloodChange, this);
    GameEvent.addEventListener(EventString.WallBloodFull, this.wallBloodFull, this);
  }

  classOver(): void {
    GameEvent.removeListenersOf(this);
    this.healingPet.classOver();
  }

  /** Called for each level. The wall keeps its blood. */
  reset(): void {
    this.healingPet.reset();
  }

  run(): void {
    if (this.isTriggerResistDamage && --MyTS.resistDamageWhenBloodPercent25 <= 0) {
      this.isTriggerResistDamage = false;
    }
    this.leftWallShieldFrames--;
    this.healingPet.run();
    this.wall.run();
    this.bar.run();
  }

  // --- Hits

  private animalHitWall(): void {
    this.wall.attacked();
  }

  /**
   * Takes the damage of an enemy: less the defence (at least 1), then less the shield. Some hits are ignored, and all
   * after the end of the battle.
   */
  private animalDamageWall(unitId: number, rawDamage: number): void {
    this.wall.attacked();
    if (this.isTriggerResistDamage || MyTS.isBattleOver || this.isFallen) return;
    const damage = this.throughShield(Math.max(1, rawDamage - MyTS.wallDefence));
    if (damage === 0) return;
    if (MyTS.wallResistDamageWave > 1) {
      MyTS.wallResistDamageWave--;
      return;
    }
    const { leftBlood, wallBlood, resistDamageWhenBloodPercent25 } = MyTS;
    if (resistDamageWhenBloodPercent25 > 0 && (leftBlood - damage) / wallBlood < 0.25) {
      this.isTriggerResistDamage = true;
    }
    this.updataWallBlood(unitId, Cause.hit, -damage);
    this.sendChariot();
  }

  /** The damage that the shield lets through. The first hit after `SHIELD_SECONDS` renews the shield. */
  private throughShield(damage: number): number {
    const { wallShield, wallBlood, normalFrame } = MyTS;
    if (wallShield <= 0) return damage;
    if (this.leftWallShieldFrames <= 0) {
      this.leftWallShieldFrames = SHIELD_SECONDS * normalFrame;
      this.wallShieldBlood = (wallBlood * wallShield) / 1000;
    }
    const taken = Math.min(damage, this.wallShieldBlood);
    this.wallShieldBlood -= taken;
    this.bar.show(this.wallShieldBlood);
    return damage - taken;
  }

  /** Sends out the chariot, at most once for each hit. */
  private sendChariot(): void {
    const [mark] = this.wallTriggerTankArr;
    if (mark === undefined || MyTS.leftBlood / MyTS.wallBlood >= mark) return;
    this.wallTriggerTankArr.shift();
    GameEvent.dispathEvent(EventString.AddPetBullet, {
      id: Skill.chariot,
      triggerType: 'wall blood reduce',
      triggerValue: mark,
      triggerContent: `wall blood reduce:${mark}`,
      petAttriStru: MyTS.roleAttriStru,
      petType: SkillType.wall,
    });
  }

  // --- Heals

  killed(unitId: number, isBoss: boolean, isBottle: boolean): void {
    const { bloodUpWhenKillBoss, bloodUpWhenKillAnimal } = MyTS;
    if (isBoss) this.heal(unitId, Cause.kill, shareOfWall(bloodUpWhenKillBoss));
    if (!isBottle) this.heal(unitId, Cause.kill, bloodUpWhenKillAnimal);
  }

  picked(): void {
    this.heal(MyTS.mainBulletUpCounts, Cause.pick, shareOfWall(MyTS.bloodUpWhenSkillUp));
  }

  private wallBloodFull(wave: number): void {
    this.heal(wave, Cause.bottles, MyTS.wallBlood);
  }

  private wallBloodChange(cardId: number, value: number, handle: number): void {
    if (handle !== 2 && handle !== 3) {
      MyTS.error('wallBloodChange.handle出错：', handle);
      return;
    }
    const amount = handle === 2 ? shareOfWall(value) : value;
    if (amount > 0) this.heal(cardId, Cause.card, amount);
    else MyTS.error('血量会下降？：', amount);
  }

  /** Heals the wall, up to its full blood. */
  private heal(unitId: number, cause: Cause, amount: number): void {
    const { wallBlood, leftBlood } = MyTS;
    this.updataWallBlood(unitId, cause, Math.max(0, Math.min(amount, wallBlood - leftBlood)));
  }

  // --- All changes of the blood

  private updataWallBlood(unitId: number, cause: Cause, amount: number): void {
    if (amount === 0 || MyTS.isBattleOver || this.isFallen) return;
    MyTS.leftBlood += amount;
    DataHandle.wallBloodChange(unitId, cause, amount);
    const x = (MyTS.leftBlood / MyTS.wallBlood - 0.5) * BAR;
    const shown = Math.floor(Math.abs(amount));
    ObjectPond.getHitDamage()?.setAttri(x, this.numbersY, shown, amount > 0 ? HEAL : LOSS);
    this.updateWallView();
    if (MyTS.leftBlood <= 0) this.fall();
  }

  private updateWallView(): void {
    this.wall.updateWallBloodView();
    this.bar.show(this.wallShieldBlood);
  }

  private fall(): void {
    this.isFallen = true;
    this.wall.activeFalse();
    this.bar.hide();
    GameEvent.dispathEvent(EventString.GameOver, LOST);
  }
}

const shareOfWall = (thousandths: number) => (MyTS.wallBlood * thousandths) / 1000;
