// Which partners and arcane skills the player takes to battle: at most one for each of `PLACES`.

import { PetType } from '../../../src/config/kinds.ts';
import { FunctionType } from '../../../src/core/enums/function-type.ts';
import { ArrangeType } from '../../../src/core/enums/game.ts';
import { answer } from '../../game/answers.ts';
import { Code, refuse } from '../../game/refusal.ts';
import { tables } from '../../tables.ts';
import { checkOpen } from '../functions.ts';
import { lineUp, pets } from '../pets.ts';

const KINDS: Record<number, { type: number; place: FunctionType } | undefined> = {
  [ArrangeType.Partner]: { type: PetType.partner, place: FunctionType.PartnerEdit },
  [ArrangeType.ArcaneSkill]: { type: PetType.arcane, place: FunctionType.ArcaneSkill },
};
const PLACES = [1, 2];

/** Replaces the whole line-up of one kind, free and without a limit. Places that aren't named become empty. */
answer('C2S_SetFightPets', (player, { tp, pets: chosen }) => {
  const { type, place } = KINDS[tp] ?? refuse(Code.NOT_FOUND);
  checkOpen(player, place);
  const placed = chosen.map(({ k = 0, v = 0 }) => ({ kind: tp, place: k, id: v }));
  const isRight = placed.every(
    ({ place, id }) => PLACES.includes(place) && typeOf(pets.of(player)[id]?.baseId) === type,
  );
  const areApart = [placed.map(({ place }) => place), placed.map(({ id }) => id)].every(
    (values) => new Set(values).size === values.length,
  );
  if (!isRight || !areApart) refuse(Code.NOT_FOUND);
  const all = lineUp.of(player);
  const others = all.filter(({ kind }) => kind !== tp);
  all.splice(0, all.length, ...others, ...placed);
  return { tp, pets: chosen };
});

const typeOf = (baseId = 0) => tables.TablePet[baseId]?.type;
