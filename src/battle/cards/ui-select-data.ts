import { ResTablesConfig } from '../../config/res-tables-config.ts';
import type { PetBulletData } from '../bullets/pet-bullet-data.ts';
import { DataHandle } from '../core/data-handle.ts';
import { EventString, GameEvent } from '../core/game-event.ts';
import { MyTS } from '../core/my-ts.ts';
import type { RandomStru } from '../core/random-stru.ts';
import { applyCard } from './card-effects.ts';
import type { Deck } from './condition-stru.ts';
import { SkillSelectTabel } from './skill-select-tabel.ts';

/** Chance that an offered card unlocks a new skill, by the number of active main skills. */
const NEW_SKILL_CHANCES = [1, 0.9, 0.85, 0.8, 0.75, 0, 0];

const CARD_EVENTS = 2;

/**
 * All skill cards of a battle: decides which are offered, draws them by their weights, and applies those that are
 * taken. Weights and conditions: `content/tables/battle/skills`; most skills at once: `maxMainSkillCounts` in
 * `content/tables/battle/battle-config.ts`; cards per pick: `CARDS_PER_PICK` in `src/battle/core/my-ts.ts`. Once in a
 * battle, the player can get other cards for an advertisement (`ui-cue.ts`).
 */
export class UISelectData implements Deck {
  /** By id, ascending. */
  readonly skillSelectTabelArr: readonly SkillSelectTabel[];
  /** The offered cards, by their places. */
  fineSSTScreenResultArr: SkillSelectTabel[] = [];
  private readonly byId: ReadonlyMap<number, SkillSelectTabel>;

  constructor(readonly petData: PetBulletData) {
    const rows = Object.values(ResTablesConfig.Ins.getTableByName('skillSelectTable'));
    this.skillSelectTabelArr = rows.map((row) => new SkillSelectTabel(row));
    this.byId = new Map(this.skillSelectTabelArr.map((card) => [card.id, card]));
  }

  getSkillSelectById(id: number): SkillSelectTabel | null {
    return this.byId.get(id) ?? null;
  }

  clearData(): void {
    this.fineSSTScreenResultArr = [];
  }

  // --- Drawing

  /** Draws the cards for one pick. False if there are too few. */
  getSkillSelectTabel(): boolean {
    const fitting = this.skillSelectTabelArr.filter((card) => this.isOffered(card));
    const upgrades = fitting.filter((card) => !card.isNewSkill);
    const hasRoom = MyTS.activeMainSkillCounts < MyTS.maxMainSkillCounts;
    const news = hasRoom ? fitting.filter((card) => card.isNewSkill) : [];
    const found = upgrades.length + news.length;
    const { skillSelectCounts } = MyTS;
    if (found < skillSelectCounts) {
      MyTS.error(`SkillSelectTabel库总数不应该小于${skillSelectCounts}个，当前数量：${found}`);
      return false;
    }
    this.clearData();
    for (let place = 1; place <= skillSelectCounts; place++) {
      const isNew = upgrades.length === 0 || (news.length > 0 && this.isNewDrawn(place));
      this.fineSSTScreenResultArr.push(this.draw(isNew ? news : upgrades, place));
    }
    return true;
  }

  private isOffered(card: SkillSelectTabel): boolean {
    return card.counts > 0 && card.weight > 0 && this.isLevelRight(card) && card.isAllowed(this);
  }

  private isLevelRight({ skillId, isNewSkill, isForWall, minLevel, maxLevel }: SkillSelectTabel): boolean {
    if (isForWall || MyTS.isSkillLocalConfig) return true;
    if (isNewSkill) {
      const skill = this.petData.mainBulletTabelArr.find(({ id }) => id === skillId);
      if (!skill && MyTS.isDebug) MyTS.error('错误的SkillSelect.id（没有对应的main技能）：', skillId);
      if (!skill || skill.roleLevel > MyTS.myLev) return false;
    }
    const level = MyTS.skillLevArr[MyTS.skillIdArr.indexOf(skillId)];
    return level !== undefined && level >= minLevel && level <= maxLevel;
  }

  private isNewDrawn(place: number): boolean {
    const chance = NEW_SKILL_CHANCES[MyTS.activeMainSkillCounts];
    if (chance === undefined) {
      MyTS.error('激活的MainSkill数量大于6个？', MyTS.activeMainSkillCounts);
      return false;
    }
    const random = DataHandle.getVIPRandomStru();
    reportUse('is new skill', place, random, chance);
    return random.getValue() <= chance;
  }

  /** Takes a random card out of the list; the chance of each is its `weight`. */
  private draw(cards: SkillSelectTabel[], place: number): SkillSelectTabel {
    const weights = cards.reduce((sum, { weight }) => sum + weight, 0);
    const random = DataHandle.getVIPRandomStru();
    const point = random.getValue() * weights;
    reportUse('skill select weight', place, random, point, weights);
    const last = cards.length - 1;
    let index = 0;
    for (let left = point; index < last && left >= cards[index]!.weight; index++)
      left -= cards[index]!.weight;
    return cards.splice(index, 1)[0]!;
  }

  // --- Taking

  /** Takes the offered card at this place, from 1. */
  upSkillByClickId(place: number): void {
    const card = this.fineSSTScreenResultArr[place - 1];
    if (card) this.upSkillBySkillSelectTabel(card);
  }

  upSkillBySkillSelectTabel(card: SkillSelectTabel): void {
    const { petData } = this;
    DataHandle.selectSkill(MyTS.mainBulletUpCounts, card.id);
    const { skills, bombs, isBomb } = applyCard(card, petData.mainBulletTabelArr, petData);
    if (isBomb) petData.bonmBullet_Lev++;
    for (const skill of skills) skill.skillUpCounts++;
    for (const skill of bombs) skill.bombUpCounts = petData.bonmBullet_Lev;
    card.skillSelectUpCounts++;
    card.counts--;
    this.mainBulletUp();
  }

  /** Counts a pick, and applies the character's rune that takes effect with this number of picks. */
  private mainBulletUp(): void {
    const { roleSkillSelectUpArr, roleSkillSelectUpLevArr } = MyTS;
    const slot = roleSkillSelectUpLevArr.indexOf(++MyTS.mainBulletUpCounts);
    if (slot >= 0) {
      roleSkillSelectUpLevArr.splice(slot, 1);
      const [id = 0] = roleSkillSelectUpArr.splice(slot, 1);
      const card = this.getSkillSelectById(id);
      if (card) {
        MyTS.trace(`主角新增技能：${card.content}`);
        applyCard(card, this.petData.roleBulletTableArr, this.petData);
      } else MyTS.error('getSkillSelectById找不到SkillSelect：', id);
    }
    GameEvent.dispathEvent(EventString.MainBulletUp);
  }
}

function reportUse(
  useTo: string,
  place: number,
  { id, value }: RandomStru,
  compare: number,
  sum?: number,
): void {
  DataHandle.useRandom(CARD_EVENTS, useTo, MyTS.mainBulletUpCounts, place, id, value, compare, sum);
}
