import { SkillType } from '../../src/config/kinds.ts';
import { equipment, type Piece } from '../features/bag.ts';
import { count, type Goods, gain, spend } from '../features/goods.ts';
import { character, gemPlans } from '../features/pets.ts';
import { partOf, qualityStep } from '../features/pieces.ts';
import { tables } from '../tables.ts';
import type { Player } from '../world/player.ts';
import { ask } from './ask.ts';

const PARTS = [1, 2, 3, 4, 5, 6];

/** What a player does with goods between two battles. */
export function grow(player: Player): void {
  wear(player);
  player.world.act(() => inlay(player));
  climb(player);
}

const attackOf = (piece: Piece) => qualityStep(piece).base_attr[0]![2];

/** Puts on the best of each part, and makes crystals of the rest. */
function wear(player: Player): void {
  const hero = character(player);
  for (const piece of Object.values(equipment.of(player))) {
    const pos = partOf(piece);
    const worn = hero.equips.find((other) => partOf(other) === pos);
    if (worn && attackOf(worn) >= attackOf(piece)) continue;
    ask(player, 'C2S_AddFightPetEquip', { pet_id: hero.id, pos, pet_equip_id: piece.id });
  }
  const awards = Object.values(equipment.of(player)).map(({ id }) => ({ id, size: 1 }));
  if (awards.length > 0) ask(player, 'C2S_SellItems', { awards });
}

/** Raises everything by one step after the other, each until it can't be paid any more. */
function climb(player: Player): void {
  const { id: petId, equips } = character(player);
  const skills = Object.values(tables.skillTable).filter(({ type }) => type === SkillType.main);
  let steps = [
    ...PARTS.map((pos) => () => ask(player, 'C2S_PetEquipStren', { petId, pos, lv: 1 })),
    ...equips.map((worn) => {
      const body = { petId, id: worn.base_id, pos: partOf(worn) };
      return () => ask(player, 'C2S_EquipQualityUp', body);
    }),
    () => ask(player, 'C2S_WeaponStren', { petId }),
    ...skills.map(
      ({ id: skillId }) =>
        () =>
          ask(player, 'C2S_CoreSkillUpLv', { skillId, lv: 1 }),
    ),
    () => ask(player, 'C2S_WallStren', {}),
  ];
  while (steps.length > 0) steps = steps.filter((step) => step());
}

// --- Gems. The server doesn't answer these requests yet: here they are done to what it keeps, by the same tables.

/** In each part, all of different kinds. */
const PLACES = 5;
const MERGED = 5;
const TOP = 7;

const kindOf = (gem: number) => gem % 100;
const qualityOf = (gem: number) => tables.TableItem[gem]!.quality;
const gemsOf = (part: number) => Object.values(tables.TableGem).filter((gem) => gem.part === part);

/** Fills each part with its best gems, and merges those that are left over. */
function inlay(player: Player): void {
  const jewells = PARTS.map((part) => {
    const owned = gemsOf(part).flatMap(({ id }) => Array<number>(count(player, id)).fill(id));
    const kinds = new Map(owned.map((id) => [kindOf(id), id]));
    const best = [...kinds.values()].sort((a, b) => b - a).slice(0, PLACES);
    for (const id of best) owned.splice(owned.indexOf(id), 1);
    merge(player, part, owned);
    return { pos: part, data: best.map((v, i) => ({ k: i + 1, v })) };
  });
  gemPlans.of(player).splice(0, 1, { idx: 1, jewells });
}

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
