import { SkillType } from '../../config/kinds.ts';
import type { BulletTabel } from '../bullets/bullet-tabel.ts';
import type { PetBulletData } from '../bullets/pet-bullet-data.ts';
import { EventString, GameEvent } from '../core/game-event.ts';
import { MyTS } from '../core/my-ts.ts';
import type { ToSkillStru } from '../core/to-skill-stru.ts';
import type { SkillSelectTabel } from './skill-select-tabel.ts';

const ALL_NATURES = 6;

// Upper limits of the marks in `skillUpMark`: a nature, explosions, nothing, the wall. Any higher mark is a skill's
// id.
const NATURE_LIMIT = 10;
const BOMB_LIMIT = 20;
const ALL_BOMBS = 10;
const UNUSED_LIMIT = 200;
const WALL_LIMIT = 300;

const UNLOCK = 1;
const SET = 4;

type Change = Pick<ToSkillStru, 'skillUpMark' | 'skillTableAttri' | 'value' | 'handle'>;

/** What a card has changed. */
export interface Reached {
  /** Skills that gain a level in this battle. */
  readonly skills: Set<BulletTabel>;
  /** Skills that release a changed explosion. They take over the level that all explosions have reached. */
  readonly bombs: Set<BulletTabel>;
  /** Whether the card changes the explosions of all skills, which then gain a level together. */
  isBomb: boolean;
}

/**
 * Applies a card to these skills and to the skills that they release. What each card changes, and by how much:
 * `toSkill` in `content/tables/battle/skills`.
 */
export function applyCard(
  card: SkillSelectTabel,
  skills: readonly BulletTabel[],
  petData: PetBulletData,
): Reached {
  const reached: Reached = { skills: new Set(), bombs: new Set(), isBomb: false };
  for (const change of card.toSkillId) {
    const { skillUpMark, value, handle } = change;
    if (skillUpMark < NATURE_LIMIT) raiseNature(change, skills, petData, reached);
    else if (skillUpMark < BOMB_LIMIT) raiseBombs(change, skills, petData, reached);
    else if (skillUpMark < UNUSED_LIMIT) continue;
    else if (skillUpMark < WALL_LIMIT) {
      GameEvent.dispathEvent(EventString.WallBloodChange, card.id, value, handle);
    } else if (handle === UNLOCK) {
      const isActive = { skillUpMark, skillTableAttri: 'isActive', value: 1, handle: SET };
      raiseById(isActive, skills, petData, reached);
      petData.addMainBulletById(skillUpMark);
    } else {
      raiseById(change, skills, petData, reached);
    }
  }
  return reached;
}

/** Raises all skills of one nature, active or not. */
function raiseNature(
  change: Change,
  skills: readonly BulletTabel[],
  petData: PetBulletData,
  reached: Reached,
): void {
  const { skillUpMark } = change;
  const isMeant = ({ nature }: BulletTabel) => skillUpMark === ALL_NATURES || nature === skillUpMark;
  for (const skill of skills.filter(isMeant)) {
    raise(skill, change);
    reached.skills.add(skill);
  }
  for (const triggered of petData.triggerBulletTabelArr.filter(isMeant)) raise(triggered, change);
}

/** Raises the first explosion that each skill releases. */
function raiseBombs(
  change: Change,
  skills: readonly BulletTabel[],
  petData: PetBulletData,
  reached: Reached,
): void {
  reached.isBomb = true;
  const { skillUpMark, skillTableAttri } = change;
  const isRight = skillUpMark === ALL_BOMBS && ['damage', 'bulletScale'].includes(skillTableAttri);
  if (MyTS.isDebug && !isRight) MyTS.error('serchBulletTabelBomb');
  const isBomb = ({ isActive, otherSetting }: BulletTabel) =>
    !!isActive && !!otherSetting.isBomb && !otherSetting.skillDoNotUp;
  for (const skill of skills) {
    const bomb = search(skill, petData, isBomb);
    if (!bomb) continue;
    raise(bomb, change);
    reached.bombs.add(skill);
  }
}

/** Raises one skill. If several skills release it, it is raised once for each, and all of them gain a level. */
function raiseById(
  change: Change,
  skills: readonly BulletTabel[],
  petData: PetBulletData,
  reached: Reached,
): void {
  for (const skill of skills) {
    const row = search(skill, petData, ({ id }) => id === change.skillUpMark);
    if (!row) continue;
    raise(row, change);
    reached.skills.add(skill);
    const isWoken = change.skillTableAttri === 'isActive' && change.handle === SET;
    if (isWoken && row.otherSetting.isBomb) reached.bombs.add(skill);
  }
}

function raise(row: BulletTabel, { skillTableAttri, value, handle }: Change): void {
  row.upBulletTabel(skillTableAttri, value, handle);
}

/** Searches the skill and all that it releases, depth first, through active rows only. */
function search(
  row: BulletTabel,
  petData: PetBulletData,
  isIt: (row: BulletTabel) => boolean,
  passed = new Set<BulletTabel>(),
): BulletTabel | null {
  if (isIt(row)) return row;
  // Rows may release each other.
  if (!row.isActive || row.otherSetting.skillDoNotUp || passed.has(row)) return null;
  passed.add(row);
  for (const id of row.triggerIds) {
    const triggered = petData.getBulletTabelById(id, SkillType.released);
    const found = triggered && search(triggered, petData, isIt, passed);
    if (found) return found;
  }
  return null;
}
