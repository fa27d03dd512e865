// Makes partners from shards, and raises their level and quality. Costs: `content/tables/growth/partners.ts`. No daily
// limits. Partners can't be reset. They come from draws (`content/tables/goods/draws.ts`) or their shards; how many go
// to battle: `line-up.ts`.

import { PetType } from '../../../src/config/kinds.ts';
import { FunctionType } from '../../../src/core/enums/function-type.ts';
import { answer } from '../../game/answers.ts';
import { Code, refuse } from '../../game/refusal.ts';
import { tables } from '../../tables.ts';
import type { Player } from '../../world/player.ts';
import { checkOpen } from '../functions.ts';
import { gain, spend } from '../goods.ts';
import { type PetRecord, pets } from '../pets.ts';

/** Makes a new partner from the number of shards that the table asks for. */
answer('C2S_ComposeItem', (player, { award = {} }) => {
  checkOpen(player, FunctionType.PartnerDevelop);
  const shard = tables.TableItem[award.value ?? 0];
  const [partner, needed] = shard?.compose_effect ?? [];
  if (!shard || !partner || !needed || needed !== award.size) refuse(Code.NOT_FOUND);
  if (Object.values(pets.of(player)).some(({ baseId }) => baseId === partner)) refuse(Code.OWNED);
  spend(player, [[shard.type, shard.id, needed]]);
  return { awards: gain(player, [[tables.TableItem[partner]!.type, partner, 1]]) };
});

answer('C2S_PetLvUp', (player, { petId }) => {
  checkOpen(player, FunctionType.PartnerLevelUp);
  const partner = partnerOf(player, petId);
  spend(player, tables.TablePartnerLevelUp[partner.level + 1]?.cost ?? refuse(Code.AT_THE_TOP));
  partner.level++;
  return { petId };
});

answer('C2S_PetQuUp', (player, { petId }) => {
  checkOpen(player, FunctionType.PartnerStarUp);
  const partner = partnerOf(player, petId);
  const { itemId, spItemId } = tables.TablePet[partner.baseId]!;
  const initial = tables.TableItem[itemId]!.quality;
  const steps = Object.values(tables.TablePartnerQualityUp).filter(
    ({ init_quality }) => init_quality === initial,
  );
  const at = steps.findIndex(({ quality, level }) => quality === partner.qu && level === partner.quLv);
  const next = steps[at + 1] ?? refuse(Code.AT_THE_TOP);
  spend(player, [[0, spItemId, next.cost]]);
  Object.assign(partner, { qu: next.quality, quLv: next.level });
  return { petId };
});

function partnerOf(player: Player, id: number): PetRecord {
  const pet = pets.of(player)[id];
  if (!pet || tables.TablePet[pet.baseId]!.type !== PetType.partner) refuse(Code.NOT_FOUND);
  return pet;
}
