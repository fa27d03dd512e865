/*
 * Turns a player's goods into strength by sending requests through `ask`. Equipment comes first,
 * because the upgrades list the worn pieces once, at their start. Gems and runes are handled last.
 */
import { SkillType } from '../../src/config/kinds.ts';
import { equipment, type Piece } from '../features/bag.ts';
import { character } from '../features/pets.ts';
import { partOf, qualityStep } from '../features/pieces.ts';
import { tables } from '../tables.ts';
import type { Player } from '../world/player.ts';
import { ask } from './ask.ts';
import { inlay } from './inlay.ts';

const PARTS = [1, 2, 3, 4, 5, 6];

/** Spends goods on upgrades, as a player does between two battles. */
export function strengthenCharacter(player: Player): void {
  wearBestEquipment(player);
  upgradeEvenly(player);
  inlay(player);
}

/**
 * Compares pieces by the third number of the first base attribute in their quality step.
 */
const attackOf = (piece: Piece) => qualityStep(piece).base_attr[0]![2];

/** Wears the best piece on each part, and decomposes the rest. */
export function wearBestEquipment(player: Player): void {
  const hero = character(player);
  for (const piece of Object.values(equipment.of(player))) {
    const pos = partOf(piece);
    const worn = hero.equips.find((other) => partOf(other) === pos);
    // A part with nothing worn takes any piece. On a tie, such as 50 against 50, the worn one
    // stays.
    if (worn && attackOf(worn) >= attackOf(piece)) continue;
    ask(player, 'C2S_AddFightPetEquip', { pet_id: hero.id, pos, pet_equip_id: piece.id });
  }
  // Read again, since the requests above may have changed the bag.
  const awards = Object.values(equipment.of(player)).map(({ id }) => ({ id, size: 1 }));
  if (awards.length > 0) ask(player, 'C2S_SellItems', { awards });
}

/** Upgrades the first `kinds` kinds of things evenly, until nothing more can be paid. */
export function upgradeEvenly(player: Player, kinds?: number): void {
  const { id: petId, equips } = character(player);
  const skills = Object.values(tables.skillTable).filter(({ type }) => type === SkillType.main);
  // Functions, so that nothing is sent before the loop below. With `kinds` 2, only parts and main
  // skills are upgraded; undefined keeps all five groups.
  let steps = [
    PARTS.map((pos) => () => ask(player, 'C2S_PetEquipStren', { petId, pos, lv: 1 })),
    skills.map(
      ({ id: skillId }) =>
        () =>
          ask(player, 'C2S_CoreSkillUpLv', { skillId, lv: 1 }),
    ),
    equips.map((worn) => {
      const body = { petId, id: worn.base_id, pos: partOf(worn) };
      return () => ask(player, 'C2S_EquipQualityUp', body);
    }),
    [() => ask(player, 'C2S_WeaponStren', { petId })],
    [() => ask(player, 'C2S_WallStren', {})],
  ]
    .slice(0, kinds)
    .flat();
  // Each round tries every remaining step once, which keeps levels even. A refused step is dropped
  // for good.
  while (steps.length > 0) steps = steps.filter((step) => step());
}
