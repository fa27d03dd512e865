/*
 * Checks that a gem plan fills just the open slots of a card, and that a feature gem gives buffs
 * in a fight once the gems around it have grown. The helpers set the level of the card's core
 * directly, because that level decides which slots are open, and then save and use a plan through
 * the same requests that a client sends.
 */
import { expect, test } from 'vitest';
import { slotOpening } from '../../../src/card-game/rules/gems.ts';
import { TeamType } from '../../../src/card-game/tables/enums/cards.ts';
import { GemConfig, GemFeatureConfig, GemFeatureUnlockConfig } from '../../../src/card-game/tables/goods.ts';
import { BattleConfig } from '../../../src/card-game/tables/stages.ts';
import { cards, exclusives, featureGems, gemProgrammes, gems } from '../belongings.ts';
import { fightBattle } from '../first-team.ts';
import { Limited } from '../limits-testing.ts';

const wearer = (me: Limited) => Object.values(cards.of(me.player)).find(({ exclusiveid }) => exclusiveid)!;
const growCore = (me: Limited, level: number) =>
  me.change(() => Object.assign(exclusives.of(me.player)[wearer(me).exclusiveid]!, { level }));

/** Saves a plan, and puts it on the card with a core. */
function putOn(me: Limited, gems: number[], gemfeature: number): void {
  me.named('cultivate.C2S_SetGemProgramme', { gempro: { name: '早', gems, gemfeature, useknightid: 0 } });
  me.named('cultivate.C2S_KnightUseGemProgramme', {
    knightbaseid: wearer(me).id,
    gemproid: Object.values(gemProgrammes.of(me.player))[0]!.id,
  });
}

test('a plan puts on the gems that fit', () => {
  const me = Limited.begin();
  const [first, second] = Object.values(gems.of(me.player)).map(({ id }) => id);
  // This level opens the first slot, while the second and the feature slot stay shut. Their gems
  // are therefore left out as 0 below.
  growCore(me, slotOpening(0).level);
  putOn(me, [first!, second!], Object.values(featureGems.of(me.player))[0]!.id);
  expect(wearer(me)).toMatchObject({ gems: [first, 0, 0, 0], gemfeature: 0 });
});

test('the talents of a feature gem are buffs in fights', () => {
  const me = Limited.begin();
  const feature = GemFeatureConfig.rows()[0]!;
  const card = wearer(me).id;
  growCore(me, slotOpening().level);
  const kinds = feature.GemType.map(
    (tile) => GemConfig.rows().find(({ GemTile }) => GemTile === tile)!.GemID,
  );
  me.own(...kinds.map((id) => [id, 1] as const), [feature.ID, 1]);
  // Integer keys are listed in ascending order, so the last match is the gem with the highest id,
  // not one the player had before.
  const newest = kinds.map(
    (kind) => Object.values(gems.of(me.player)).findLast((gem) => gem.baseid === kind)!,
  );
  const featureGem = Object.values(featureGems.of(me.player)).findLast(
    ({ baseid }) => baseid === feature.ID,
  )!;
  putOn(
    me,
    newest.map(({ id }) => id),
    featureGem.id,
  );
  me.team(TeamType.MAIN_TEAM, 1, card);
  // Fights anew at each call, so the result reflects the gems' present levels.
  const buffs = () => {
    const report = fightBattle(me.player, BattleConfig.rows()[0]!.ID);
    return report.rounds[0]!.add_before_round.map(({ buff_id, value }) => [buff_id, value]);
  };
  expect(buffs()).toEqual([]);
  const [first, second] = Object.values(GemFeatureUnlockConfig.data![feature.ID]!);
  me.change(() => {
    // The level a feature asks for is split evenly over four gems: 20 would make 5 each.
    for (const { id } of newest) gems.of(me.player)[id]!.level = first!.GemLvl / 4;
  });
  // The report carries a tenth of the table's value.
  expect(buffs()).toEqual([[first!.EffectDes[0], first!.EffectValues[0]! / 10]]);
  me.change(() => {
    for (const { id } of newest) gems.of(me.player)[id]!.level = second!.GemLvl / 4;
  });
  expect(buffs()).toHaveLength(2);
});
