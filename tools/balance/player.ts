import { item, scrollOf } from '../../content/tables/ids.ts';
import type { Tables } from '../../content/tables/seed.ts';
import { attribute } from '../../src/config/attributes.ts';
import type { RowOf } from '../../src/config/tables/index.ts';

// How a player comes to a stage: by wins of each one before it, two of its three chests, and hours of idling

const WINS = 2;
const CHESTS = 2;
const IDLE_HOURS = 2;
/** The weapon grows by free mode and daily tasks, about that much for each stage. */
const WOOD = 12;

const PARTS = 6;
/** Levels of the role that wear equipment of one grade. */
const LEVELS_OF_GRADE = 10;
/** Stages until each part has a piece and a gem. */
const DRESSED = 8;
/** Gems that a player wears for attack, and for the wall's life. */
const GEMS = 2;
const ATTACK_GEM = [10, 18, 30, 48];
const LIFE_GEM = [200, 360, 600, 960];

export interface Player {
  attack: number;
  /** The wall's life. */
  wall: number;
  level: number;
  skillLevel: number;
  weapon: number;
}

/** A player who spends what the stages before this one have given, about evenly. */
export function playerAt(tables: Tables, stage: number): Player {
  const purse = new Map<number, number>();
  const earn = (group: number, times: number) => {
    for (const { aid, tid, tm } of Object.values(tables.TableReward)) {
      if (aid === group) purse.set(tid, (purse.get(tid) ?? 0) + times * tm);
    }
  };
  for (const row of Object.values(tables.battleInfoTable)) {
    if (row.functionId !== 1 || row.levId >= stage || !row.award) continue;
    earn(row.award, WINS);
    earn(row.autoBattleAward, IDLE_HOURS);
    for (const chest of row.boxAward.slice(0, CHESTS)) earn(chest, 1);
  }
  purse.set(item.weaponWood, WOOD * (stage - 1));

  /** Climbs rows while their costs can be paid, each cost for so many things of a kind at once. */
  function climb(
    rows: RowOf<'TableEquipIntensify' | 'TableWeaponIntensify' | 'TableSkillUp'>[],
    pays: (id: number) => number,
    times: number,
  ): typeof rows {
    const climbed: typeof rows = [];
    for (const row of rows) {
      const costs = 'costs' in row ? row.costs : row.intensify_consume;
      const bills = costs.map(([, id, count]) => [pays(id), count * times] as const);
      if (bills.some(([id, price]) => (purse.get(id) ?? 0) < price)) break;
      for (const [id, price] of bills) purse.set(id, purse.get(id)! - price);
      climbed.push(row);
    }
    return climbed;
  }

  let experience = purse.get(item.experience) ?? 0;
  let level = 1;
  while (experience >= tables.TableExp[level]!.exp) experience -= tables.TableExp[level++]!.exp;

  const onePart = Object.values(tables.TableEquipIntensify).filter(({ part }) => part === 1);
  const strengthened = climb(onePart, (id) => (id === item.coins ? id : item.anyPartMaterial), PARTS);
  const weapon = climb(Object.values(tables.TableWeaponIntensify), (id) => id, 1).length;

  const mainSkills = Object.values(tables.skillTable).filter(({ type }) => type === 3);
  const oneSkill = Object.values(tables.TableSkillUp).filter(({ skillId }) => skillId === mainSkills[0]!.id);
  const toScroll = (id: number) => (id === scrollOf(mainSkills[0]!.id) ? item.anyScroll : id);
  const skillLevel = 1 + climb(oneSkill, toScroll, mainSkills.length).length;

  const quality = 1 + Math.floor(stage / 10);
  const piece = Object.values(tables.TableEquipQualityUp).find(
    (row) => row.grade === 1 + Math.floor((level - 1) / LEVELS_OF_GRADE) && row.quality === quality,
  )!;
  const dressed = Math.min(1, (stage - 1) / DRESSED);
  const equipped = dressed * PARTS * piece.base_attr[0]![2];
  const gems = dressed * GEMS;
  const [attack, wall] = [attribute.attack, attribute.wallBlood].map(
    (id) => tables.TablePet[item.character]!.base_Attr.find(([, other]) => other === id)![2],
  ) as [number, number];
  const trained = strengthened.reduce(
    (sum, row) => sum + ('part' in row ? PARTS * row.add_attrs[0]![2] : 0),
    0,
  );
  return {
    attack: attack + equipped + trained + gems * ATTACK_GEM[quality - 1]!,
    wall: wall + gems * LIFE_GEM[quality - 1]!,
    level,
    skillLevel,
    weapon,
  };
}
