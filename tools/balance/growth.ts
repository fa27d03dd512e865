/*
 * Lets a player grow by what he owns, working directly on the server's data. Equipment and gems
 * are settled first, since that yields materials and decides which pieces are worn. Then four
 * ladders, for equipment levels, quality, the weapon and skills, each offer their next steps, and
 * the cheapest affordable one is taken until none is left. Goods are triples with the id in second
 * place and the number in third.
 */
import { item } from '../../content/tables/ids.ts';
import { equipment, type Piece } from '../../server/features/bag.ts';
import { cores } from '../../server/features/core.ts';
import { count, type Goods, gain, spend } from '../../server/features/goods.ts';
import { character, gemPlans } from '../../server/features/pets.ts';
import { users } from '../../server/features/user.ts';
import { tables } from '../../server/tables.ts';
import type { Player } from '../../server/world/player.ts';
import { SkillType } from '../../src/config/kinds.ts';

/**
 * What a player does with goods between two battles. The server doesn't answer these requests yet: here they are done to
 * what it keeps, by the same tables. With the answers this file can go.
 */
export function grow(player: Player): void {
  player.world.act(() => {
    wear(player);
    inlay(player);
    climb(player);
  });
}

const PARTS = [1, 2, 3, 4, 5, 6];

// --- Equipment

const wornBy = (player: Player) => character(player).equips as Piece[];
const gradeOf = ({ base_id }: Piece) => tables.TableEquip[base_id]!.grade;
const partOf = ({ base_id }: Piece) => tables.TableEquip[base_id]!.part;

/** The piece's own step of quality and those above it. */
function steps(piece: Piece) {
  const all = Object.values(tables.TableEquipQualityUp).filter(({ grade }) => grade === gradeOf(piece));
  // Starts with the piece's present row, so index 0 is what it has and index 1 the next step. This
  // relies on the table listing the rows of a grade in ascending order.
  return all.slice(all.findIndex(({ quality, level }) => quality === piece.quality && level === piece.lv));
}
const attackOf = (piece: Piece) => steps(piece)[0]!.base_attr[0]![2];

/** Puts on the best of each part, and makes crystals of the rest. */
function wear(player: Player): void {
  const hero = character(player);
  const bag = equipment.of(player);
  // Worn pieces stand first and the sort is stable, so a piece from the bag replaces a worn one
  // only if its attack is higher.
  const pieces = [...wornBy(player), ...Object.values(bag)].sort((a, b) => attackOf(b) - attackOf(a));
  // A part without any piece adds nothing, so the list can be shorter than `PARTS`.
  hero.equips = PARTS.flatMap((part) => pieces.find((piece) => partOf(piece) === part) ?? []);
  for (const piece of pieces) {
    // Both the pieces put on and those broken up leave the bag. For a piece that was worn already
    // this does nothing.
    delete bag[piece.id];
    if (hero.equips.includes(piece)) continue;
    const [crystal = 0, remains = 0] = tables.TableItem[piece.base_id]!.decompose;
    gain(player, [[0, crystal, remains]]);
  }
}

// --- Gems

/** In each part, all of different kinds. */
const PLACES = 5;
const MERGED = 5;
const TOP = 7;

/**
 * The last two digits of the id: gems 103 and 203 would be of the same kind.
 */
const kindOf = (gem: number) => gem % 100;
const qualityOf = (gem: number) => tables.TableItem[gem]!.quality;
const gemsOf = (part: number) => Object.values(tables.TableGem).filter((gem) => gem.part === part);

/** Fills each part with its best gems, and merges those that are left over. */
function inlay(player: Player): void {
  const jewells = PARTS.map((part) => {
    // One entry for each single gem, so three gems of one id appear three times.
    const owned = gemsOf(part).flatMap(({ id }) => Array<number>(count(player, id)).fill(id));
    // A later entry of the same kind replaces an earlier one, which leaves the last id in the
    // table's order.
    const kinds = new Map(owned.map((id) => [kindOf(id), id]));
    const best = [...kinds.values()].sort((a, b) => b - a).slice(0, PLACES);
    // Takes out just one copy of each gem in use. Further copies stay free for merging.
    for (const id of best) owned.splice(owned.indexOf(id), 1);
    merge(player, part, owned);
    return { pos: part, data: best.map((v, i) => ({ k: i + 1, v })) };
  });
  // Replaces the first plan and leaves others alone. An empty list gets its first plan this way.
  gemPlans.of(player).splice(0, 1, { idx: 1, jewells });
}

/**
 * Works on the gems free at the start. Merged ones go to the player's goods but not into `free`,
 * so they can be set or merged at the next call. Twelve alike give two better ones and leave two.
 */
function merge(player: Player, part: number, free: number[]): void {
  for (let quality = 1; quality < TOP; quality++) {
    const alike = free.filter((id) => qualityOf(id) === quality);
    while (alike.length >= MERGED) {
      const merged = alike.splice(0, MERGED);
      spend(
        player,
        merged.map((id): Goods => [0, id, 1]),
      );
      const better = gemsOf(part).filter(({ id }) => qualityOf(id) === quality + 1);
      gain(player, [[0, player.world.random.pick(better).id, 1]]);
    }
  }
}

// --- Ladders

interface Step {
  costs: readonly Goods[];
  take(): void;
}

/** Takes whatever next step can be paid, those that cost the fewest coins first. */
function climb(player: Player): void {
  // The steps are built anew in each round, because every step taken changes both the purse and
  // the levels from which the next costs follow.
  for (;;) {
    const [next] = [...forging(player), ...refining(player), ...weapon(player), ...skills(player)]
      .filter(({ costs }) => costs.every(([, id, need]) => count(player, id) >= need))
      .sort((a, b) => coinsOf(a) - coinsOf(b));
    if (!next) return;
    spend(player, next.costs);
    next.take();
  }
}

/**
 * A step that costs no coins counts as 0, and so comes before all that do.
 */
const coinsOf = ({ costs }: Step) => costs.find(([, id]) => id === item.coins)?.[2] ?? 0;

/** None at the top. */
const step = (costs: readonly Goods[] | undefined, take: () => void): Step[] =>
  costs ? [{ costs, take }] : [];

function forging(player: Player): Step[] {
  const { stren = [] } = character(player);
  return PARTS.flatMap((part) => {
    // A part without an entry is at level 0, so the row for level 1 is its next.
    const own = stren.find(({ k }) => k === part) ?? { k: part, v: 0 };
    const row = Object.values(tables.TableEquipIntensify).find(
      (other) => other.part === part && other.intensify_level === own.v! + 1,
    );
    return step(row?.intensify_consume, () => {
      own.v!++;
      if (!stren.includes(own)) stren.push(own);
    });
  });
}

function refining(player: Player): Step[] {
  const { random } = player.world;
  const natures = 5;
  return wornBy(player).flatMap((piece) => {
    // Undefined for a piece at its highest quality, which then offers no step.
    const row = steps(piece)[1];
    return step(row?.cost, () => {
      const { quality, level: lv, extra_attr } = row!;
      // Only attributes beyond those the piece has are rolled: with one present and three in the
      // row, two are new. Existing ones keep their values.
      const opened = extra_attr.slice(piece.attrkey.length).map(([k]) => ({ k, v: random.from(1, natures) }));
      Object.assign(piece, { quality, lv, attrkey: [...piece.attrkey, ...opened] });
    });
  });
}

function weapon(player: Player): Step[] {
  const hero = character(player);
  // A weapon that was never strengthened has no level yet and starts with the row of level 1.
  const level = (hero.wpStren ?? 0) + 1;
  return step(tables.TableWeaponIntensify[level]?.intensify_consume, () => {
    hero.wpStren = level;
  });
}

function skills(player: Player): Step[] {
  const { level } = users.of(player);
  const known = cores.of(player).skills;
  const open = Object.values(tables.skillTable).filter(
    ({ type, roleLevel }) => type === SkillType.main && roleLevel <= level,
  );
  return open.flatMap(({ id }) => {
    // Unlike parts of equipment, a skill without an entry counts as level 1, so its first step
    // leads to level 2. The entry is added only when the step is taken, as most offers are built
    // and thrown away.
    const own = known.find(({ K }) => K === id) ?? { K: id, V: 1 };
    const row = Object.values(tables.TableSkillUp).find(
      (other) => other.skillId === id && other.level === own.V! + 1,
    );
    return step(row?.costs, () => {
      own.V!++;
      if (!known.includes(own)) known.push(own);
    });
  });
}
