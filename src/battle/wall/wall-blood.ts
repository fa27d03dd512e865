import { SkillType } from '../../config/kinds.ts';
import { ResTablesConfig } from '../../config/ResTablesConfig.ts';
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

/** What changes the wall's blood, as the server knows it. */
export enum Cause {
  hit = 1,
  kill = 2,
  card = 3,
  pet = 4,
  pick = 5,
  bottles = 6,
}

/** Units that the full bar is long: numbers fly off its end. */
const BAR = 600;
const SHIELD_SECONDS = 60;
/** At these shares of its blood the wall sends out its chariot. */
const MARKS = [0.8, 0.6, 0.4, 0.2];

const HEAL = 7;
const LOSS = 8;
const LOST = 0;

const PARTS = {
  home: Node,
  bloodChangeLabelPosition: Node,
};

/** The wall's life: what hits take from it, what protects and heals it, and the battle's end without it. */
export class WallBlood {
  private readonly ui: Bound<typeof PARTS>;
  private readonly bar: BloodBar;
  private readonly wall = new Wall();
  private readonly healingPet: HealingPet;
  private readonly numbersY: number;

  private wallShieldBlood = 0;
  private leftWallShieldFrames = 0;
  /** Immune for a while, once in a battle. */
  private isTriggerResistDamage = false;
  private readonly wallTriggerTankArr = [...MARKS];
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
    this.show();
    GameEvent.addEventListener(EventString.AnimalAttackWall, this.animalDamageWall, this);
    GameEvent.addEventListener(EventString.AnimalHitWall, this.animalHitWall, this);
    GameEvent.addEventListener(EventString.WallBloodChange, this.wallBloodChange, this);
    GameEvent.addEventListener(EventString.WallBloodFull, this.wallBloodFull, this);
  }

  classOver(): void {
    GameEvent.removeListenersOf(this);
    this.healingPet.classOver();
  }

  /** For a new level: the wall stays as it is. */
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

  /** Nothing counts any more when the battle is decided. */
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
    this.change(unitId, Cause.hit, -damage);
    this.sendChariot();
  }

  /** What the shield lets pass. It is whole again with the first hit after a while. */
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

  /** At most one mark for a hit. */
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

  /** No more than is missing. */
  private heal(unitId: number, cause: Cause, amount: number): void {
    const { wallBlood, leftBlood } = MyTS;
    this.change(unitId, cause, Math.max(0, Math.min(amount, wallBlood - leftBlood)));
  }

  // --- The one place where the blood changes

  private change(unitId: number, cause: Cause, amount: number): void {
    if (amount === 0 || MyTS.isBattleOver || this.isFallen) return;
    MyTS.leftBlood += amount;
    DataHandle.wallBloodChange(unitId, cause, amount);
    const x = (MyTS.leftBlood / MyTS.wallBlood - 0.5) * BAR;
    const shown = Math.floor(Math.abs(amount));
    ObjectPond.getHitDamage()?.setAttri(x, this.numbersY, shown, amount > 0 ? HEAL : LOSS);
    this.show();
    if (MyTS.leftBlood <= 0) this.fall();
  }

  private show(): void {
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
