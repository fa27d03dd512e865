/*
 * Turns the battle's statistics per skill into the rows of the damage table. Each skill id is
 * looked up in the bullet tables, and its type decides which row collects its kills and damage.
 * Shots, super bullets and the wall have one fixed row each, a main skill gets a row per entry,
 * and the skills of one partner share a row. Rows without damage are dropped at the end.
 */
import { WALL } from '../../config/game-cells.ts';
import { PetType, SkillType } from '../../config/kinds.ts';
import { ResTablesConfig } from '../../config/res-tables-config.ts';
import type { RowOf } from '../../config/tables/index.ts';
import { GetItemName } from '../../ui/toolbox/names.ts';
import { ItemIconPath, SkillIconPath } from '../../ui/toolbox/paths.ts';
import type { PetBulletData } from '../bullets/pet-bullet-data.ts';
import type { SelfSkillBattleInfoStru } from '../core/battle-statistics.ts';
import { MyTS } from '../core/my-ts.ts';
import { Skill } from '../core/named-skills.ts';

/** Types of skills in the table. `SkillType.shot` includes the super bullets. */
const SOURCES = [SkillType.shot, SkillType.main, SkillType.partner, SkillType.wall];

/** One row of the damage table. */
export class StatisStru {
  killCounts = 0;
  totalDamage = 0;

  constructor(
    readonly showName: string,
    /** Path of the icon. Empty for the player's portrait. */
    readonly picture = '',
    readonly pet: RowOf<'TablePet'> | null = null,
  ) {}

  addSkillData(killCounts: number, totalDamage: number): void {
    this.killCounts += killCounts;
    this.totalDamage += totalDamage;
  }
}

/** Adds up kills and damage for each row of the table, in the order in which they are shown. */
export function recountBattleResult(
  skills: Iterable<SelfSkillBattleInfoStru>,
  petBulletData: PetBulletData,
): StatisStru[] {
  const shot = new StatisStru('普攻');
  const superBullet = new StatisStru('怒攻', skillPicture(Skill.superShell));
  const wall = new StatisStru('城墙', skillPicture(WALL));
  const mainSkills: StatisStru[] = [];
  const partners: StatisStru[] = [];

  // Finds or creates the row for a skill. An id without a table row or a partner is logged and
  // gives null, so the loop below skips that entry and the rest still count.
  const rowOf = (id: number): StatisStru | null => {
    const skill = petBulletData.getBulletTabelById(id, ...SOURCES);
    if (!skill) {
      MyTS.error('找不到BulletTabel：', id);
      return null;
    }
    if (skill.type === SkillType.shot) return shot;
    if (skill.type === SkillType.superBullet) return superBullet;
    if (skill.type === SkillType.wall) return wall;
    if (skill.type === SkillType.main) {
      const row = new StatisStru(skill.bulletName, skillPicture(skill.icon));
      mainSkills.push(row);
      return row;
    }
    // Only partner skills get this far, since the lookup is limited to `SOURCES` and the other
    // types have returned.
    const pet = getPet(id);
    if (!pet) {
      MyTS.error('找不到petObj：', id);
      return null;
    }
    // Compares table rows by identity, so two skills of one partner add up in one row only while
    // `getPet` returns the same object for both.
    const known = partners.find((row) => row.pet === pet);
    if (known) return known;
    const row = new StatisStru(GetItemName(pet.itemId), ItemIconPath + pet.itemId, pet);
    partners.push(row);
    return row;
  };

  for (const { id, killCounts, totalDamage } of skills) rowOf(id)?.addSkillData(killCounts, totalDamage);
  // Main skills and partners keep the order in which they first came up. A row with kills but no
  // damage is left out too.
  return [shot, superBullet, ...mainSkills, ...partners, wall].filter((row) => row.totalDamage > 0);
}

const skillPicture = (icon: number) => SkillIconPath + icon;

/** The partner that has this skill. */
function getPet(skillId: number): RowOf<'TablePet'> | undefined {
  const pets = Object.values(ResTablesConfig.Ins.getTableByName('TablePet'));
  return pets.find(({ type, skill }) => type === PetType.partner && skill.includes(skillId));
}

/**
 * 10000 stays "10000", while 12345 becomes "1.23万". The limit is checked before rounding, so
 * 10000.4 already shows as "1.00万".
 */
export function damageText(damage: number): string {
  return damage <= 10_000 ? String(Math.round(damage)) : `${(damage / 10_000).toFixed(2)}万`;
}
