import {
  type Cell,
  flag,
  int,
  joined,
  list,
  matching,
  oneOf,
  orBlank,
  orEmpty,
  orZero,
  series,
  str,
  tuple,
  withDefault,
} from '../cells.ts';
import {
  animalId,
  figure,
  nature,
  numberedPicture,
  picture,
  reward,
  rewardGroup,
  rewardTexts,
  stageId,
  textId,
  textIdText,
} from '../game-cells.ts';
import { table, unreadTable } from '../table.ts';

export const battleInfoTable = table({
  /** The number shown to the player. */
  levId: int,
  /** The next stage of this line, 0 after the last. */
  nextId: orZero(stageId),
  /** 1 normal, 2 abyss chain, 3 timed boss, 5 free mode, 10 mutation. */
  battleType: oneOf(1, 2, 3, 5, 10),
  /** 1 main line, 2 abyss, 3 world boss, 4 guild boss, 5 free mode, 10 mutation, 11 arena. */
  functionId: oneOf(1, 2, 3, 4, 5, 10, 11),
  levName: withDefault(orBlank(textIdText), ''),
  icon: picture('Textures/Chapter/BattleSceneMini/'),
  map: picture('Textures/Chapter/BattleScene/'),
  award: orZero(rewardGroup),
  /** The idle reward. */
  autoBattleAward: withDefault(orZero(rewardGroup), 0),
  /** The main stages' three progress chests. */
  boxAward: withDefault(list(rewardGroup), []),
  /** Rewards of a lost battle: [least number reached, reward group]. Every entry that was reached adds its group. */
  loseAward: withDefault(list(tuple(int, rewardGroup)), []),
  firstPassAward: withDefault(orEmpty(reward), []),
});

/**
 * Enemies of a wave, entries joined by "_": "31:2" two of enemy 31, "3|7:4" four of either kind, "31:5:0,0.5" five at
 * one time within that share of the wave, "31:5:0,1,-1,1" one after another along a line.
 */
const waveEnemies: Cell<string> = {
  check(value, report) {
    for (const entry of String(value).split('_')) {
      const parts = /^(\d+(?:\|\d+)*):(\d+)(?::(-?[\d.]+(?:,-?[\d.]+)*))?$/.exec(entry);
      if (!parts) {
        report.wrong(`"${entry}" names no enemies`);
        continue;
      }
      for (const animal of parts[1]!.split('|')) animalId.check(Number(animal), report);
      const shares = parts[3]?.split(',').length ?? 2;
      if (shares !== 2 && shares !== 4) report.wrong(`"${entry}" has ${shares} shares in place of 2 or 4`);
    }
  },
};

/** The rows of a stage are next to each other, in the order of its waves. */
export const battleAnimalTable = table({
  battleId: stageId,
  wave: int,
  waveCue: withDefault(str, ''),
  animals: waveEnemies,
  /** 1: a card pick follows when the enemies of the wave are killed. */
  isShowSelectSkill: withDefault(flag, 0),
  // Raises of the enemies' columns with the same names, in thousandths
  bloodUp: withDefault(int, 0),
  damageUp: withDefault(int, 0),
  armorUp: withDefault(int, 0),
  reduceDamageUp: withDefault(int, 0),
  dodgeUp: withDefault(int, 0),
  startFrame: int,
  endFrame: int,
});

const natureValues = series('_', joined(':', nature, int));
const idleSkills = withDefault(str, '');

export const animalTable = table({
  /** 1 normal, 3 small boss, 5 big boss, 13 and 15 world boss, 50 bottle. */
  animalType: oneOf(1, 3, 5, 13, 15, 50),
  animalName: str,
  animalDesc: str,
  /** Where it stops, in thousandths of the way from the wall up; 0 hits the wall itself. */
  attackRange: withDefault(int, 0),
  /** Frames from the start of an attack on the wall to its damage, and to the hit effect. */
  damageFrame: withDefault(int, 0),
  hitFrame: withDefault(int, 0),
  /** 2 walks, 3 flies. */
  positionType: withDefault(oneOf(2, 3), 2),
  blood: int,
  damage: int,
  armor: withDefault(int, 0),
  reduceDamage: withDefault(int, 0),
  dodge: withDefault(int, 0),
  energy: int,
  /** Side step in thousandths of a unit per frame: "v" or "v_mode_frames until it turns". */
  speedX: withDefault(matching(/^\d+(_[123]_\d+)?$/, 'a side-step speed'), '0'),
  /** Thousandths of a unit per frame. */
  speedY: int,
  animalScale: withDefault(int, 1000),
  attackFrame: int,
  prefabName: figure(),
  attackPrefab: withDefault(orBlank(figure()), ''),
  /** Weaknesses, "nature:thousandths" joined by "_". */
  fearNature: withDefault(natureValues, ''),
  frostSkill: idleSkills,
  vertigoSkill: idleSkills,
  moderateSkill: idleSkills,
  repelSkill: idleSkills,
  /** Natures whose damage is halved, joined by "_". */
  resistNature: withDefault(series('_', nature), '0'),
  resistFrost: withDefault(flag, 0),
  resistVertigo: withDefault(flag, 0),
  resistParalysis: withDefault(flag, 0),
  resistCombustiono: withDefault(flag, 0),
  resistModerate: withDefault(flag, 0),
  resistBleed: withDefault(flag, 0),
  resistRepel: withDefault(flag, 0),
  resistTraction: withDefault(flag, 0),
});

/** Rules of the abyss. The code applies them by their ids. */
export const type2ModeTabel = table({
  type: int,
  icon: numberedPicture('Textures/BuffIcon/'),
  active: withDefault(flag, 1),
  title: str,
  content: str,
});

export const battleConfigTable = table({
  mark: withDefault(str, ''),
  value: withDefault(str, ''),
  notes: withDefault(str, ''),
});

/** Rewards for damage done to the guild boss. */
export const TableHurtReward = table({
  /** 1 the player's own damage, 2 the guild's. */
  awardType: oneOf(1, 2),
  hurt: int,
  desc: textId,
  award: rewardTexts,
});

const earlierWaves = unreadTable({
  battleLev: int,
  wave: int,
  animals: str,
  bloodUp: int,
  attackUp: int,
  armorUp: int,
  startFrame: int,
  endFrame: int,
});
export const battleLevTable = earlierWaves;
export const levTable = earlierWaves;
export const TableChapter = unreadTable({
  jumpId: int,
  levelName: str,
  chapter: int,
  type: int,
  diff: int,
  display: str,
  battleBg: str,
  passReward: int,
  guajiReward: int,
  monsters: list(int),
  passBoxReward: list(int),
});
export const TableMonster = unreadTable({ gId: str, hp: int, atk: int, def: int, spd: int });
export const TableMonsterGroup = unreadTable({ gId: int, mid: int });
export const TableSkill = unreadTable({
  name: int,
  desc: int,
  ysAttr: int,
  type: int,
  showType: int,
  atkType: int,
  targetSelect: int,
  targetClan: int,
  targetClanArgs: str,
  onlytarget: str,
});
export const TableQuickFightCost = unreadTable({ costNum: int });
