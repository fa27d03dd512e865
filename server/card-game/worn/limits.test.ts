/*
 * Describes for `testLimits` how far equipment, shared gear, gems, plans, cores and imprints can
 * be taken. Each case sends one request in `ask`, often after `prepare` has put the player just
 * short of a limit. The expected counts come from the config tables where possible, so they move
 * along with the content. The helpers write to records directly and assume that the player starts
 * with equipment, gems and a card with a core.
 */
import { item } from '../../../content/card-game/tables/ids.ts';
import { coreCap, substituteFor } from '../../../src/card-game/rules/cores.ts';
import { GEMS_IN_ONE, slotOpening } from '../../../src/card-game/rules/gems.ts';
import {
  EquipmentConfig,
  ExclusiveConfig,
  GemConfig,
  RefinementConfig,
  RefineUpConfig,
  ResArmsConfig,
} from '../../../src/card-game/tables/goods.ts';
import type { EquipmentRecord } from '../../../src/card-game/wire/records.ts';
import { settingOf } from '../../../src/config/legacy/system-config.ts';
import { cards, equipment, exclusives, featureGems, gemProgrammes, gems, pieceAt } from '../belongings.ts';
import { cast } from '../cast.ts';
import { ENDLESS, type Limited, testLimits } from '../limits-testing.ts';

const PART = 1;
/**
 * The same place that `wear` changes: position 0 and `PART`.
 */
const place = { teampos: 0, part: PART };
/** Changes the equipment at the first place. */
const wear = (me: Limited, piece: Partial<EquipmentRecord>) =>
  me.change(() => Object.assign(equipment.of(me.player)[pieceAt(0, PART)]!, piece));
const pieces = EquipmentConfig.rows().filter(({ Part }) => Part === PART);
/**
 * Relies on the table's order: the last two rows of this part are taken as the final step of
 * refitting.
 */
const [lastButOne, last] = pieces.slice(-2) as [EquipmentConfig, EquipmentConfig];
/**
 * The number of rows for this part serves as the highest refinement level, and the number below as
 * the count of talents.
 */
const refinements = Object.keys(RefinementConfig.data![PART]!).length;
const refineTalents = Object.keys(RefineUpConfig.data![PART]!).length;

const ARMS = 71001;
const armsRow = ResArmsConfig.Get(ARMS, 1)!;
const armsLevels = Object.keys(ResArmsConfig.data![ARMS]!).length;

/**
 * The gem with the lowest id, so repeated calls give the same one as long as it exists.
 */
const gemOf = (me: Limited) => Object.values(gems.of(me.player))[0]!;
/** The best gem of a kind, and the gems that it is merged from. */
const best = GemConfig.rows().findLast(({ GemTile }) => GemTile === 1)!.GemID;
/**
 * Relies on ids of one kind being consecutive, so that the row before the best merges into it.
 */
const good = best - 1;

/** A core for which another item can replace missing copies. */
const coreOf = (me: Limited) =>
  Object.values(exclusives.of(me.player)).find(({ base_id }) => {
    // The core must allow a substitute for copies and must not have `IsRareUp` set.
    const { Rare, IsRareUp } = ExclusiveConfig.Get(base_id)!;
    return substituteFor(Rare) && !IsRareUp;
  })!;

const wearer = (me: Limited) => Object.values(cards.of(me.player)).find(({ exclusiveid }) => exclusiveid)!;
const growCore = (me: Limited, level: number) =>
  me.change(() => Object.assign(exclusives.of(me.player)[wearer(me).exclusiveid]!, { level }));

const plan = (me: Limited, gems: number[], gemfeature = 0) =>
  me.named('cultivate.C2S_SetGemProgramme', { gempro: { name: '早', gems, gemfeature, useknightid: 0 } });
const usePlan = (me: Limited) =>
  me.named('cultivate.C2S_KnightUseGemProgramme', {
    knightbaseid: wearer(me).id,
    gemproid: Object.values(gemProgrammes.of(me.player))[0]!.id,
  });

testLimits(['worn'], {
  'levels of a piece of equipment': {
    costs: ['coin'],
    times: 2,
    // Two levels below the top, which leaves room for exactly the two requests in `times`.
    prepare: (me) => wear(me, { level: pieces[0]!.MaxLevel - 2 }),
    ask: (me) => me.named('cultivate.C2S_EquipmentLevelUp', { ...place, isall: false, count: 1 }),
  },
  'a new piece in place of a full-grown one': {
    costs: ['coin', 'magnet'],
    needs: [lastButOne.MaxLevel, (me, level) => wear(me, { baseid: lastButOne.ID, level })],
    ask: (me) => me.named('cultivate.C2S_EquipmentReformUp', place),
  },
  'refinements of a piece of equipment': {
    costs: ['magnet'],
    // One refinement is left. The magnets are offered in a single large batch, so the first
    // request is meant to reach the top.
    prepare: (me) => wear(me, { baseid: last.ID, refinelevel: refinements - 1 }),
    ask: (me) =>
      me.named('cultivate.C2S_EquipmentRefineLevelUp', { ...place, items: [{ id: item.magnet, num: 1e5 }] }),
  },
  'talents of a refined piece': {
    costs: ['coin'],
    times: refineTalents,
    // Fully refined, so no talent is held back by `RefLvl` and only their number sets the limit.
    prepare: (me) => wear(me, { baseid: last.ID, refinelevel: refinements }),
    ask: (me) => me.named('cultivate.C2S_EquipmentRefineAwakeUp', place),
  },

  'cards that share gear': {
    times: armsRow.AdornNum,
    // Each request names another card, since the limit is on how many wear the same gear.
    ask: (me, nth) =>
      me.named('cultivate.C2S_ResArmsOnKnight', {
        ...{ knightid: cast()[nth]!.ID, resarmid: ARMS, pos: 0, isdown: false, changeknightid: 0 },
      }),
  },
  'levels of shared gear': {
    times: armsLevels - 1,
    // A large stock of the upgrade item keeps the levels as the only limit; the gear starts at
    // level 1, hence one less than the number of rows.
    prepare: (me) => me.own([armsRow.ArmsCost, 1e6]),
    ask: (me) => me.named('cultivate.C2S_ResArmsLevelUp', { resarmid: ARMS, uplevel: 1 }),
  },

  'levels of a gem': {
    costs: ['coin', 'frosting'],
    prepare: (me) => me.own([item.coin, 1e9]),
    ask: (me) =>
      me.named('cultivate.C2S_GemLevelUp', {
        ...{ id: gemOf(me).id, gemids: [], items: [{ id: item.frosting, num: 1e5 }] },
      }),
  },
  'entries of a gem that are drawn anew': {
    costs: ['coin'],
    // Later requests keep places 1 to 3. A redraw is refused once the kept places cover all
    // entries of the gem.
    ask: (me, nth) =>
      me.named('cultivate.C2S_GemSubstitution', { id: gemOf(me).id, problock: nth > 1 ? [1, 2, 3] : [] }),
  },
  'a better gem out of several': {
    prepare: (me) => me.own([good, GEMS_IN_ONE]),
    // The first request merges the good gems into a best one. Later ones name a best gem, for
    // which `betterGem` has nothing higher. The first id is the gem that stays, the rest are
    // eaten.
    ask(me, nth) {
      const idsOf = (row: number) =>
        Object.values(gems.of(me.player)).flatMap(({ id, baseid }) => (baseid === row ? id : []));
      const [id, ...gemids] = idsOf(nth > 1 ? best : good).slice(0, GEMS_IN_ONE);
      return me.named('cultivate.C2S_GemSynthesis', { id: id!, gemids, problock: [] });
    },
  },
  'plans for gems': {
    times: settingOf('GemPlanNum'),
    // Each plan needs a name of its own, because names already in use are passed to `checkName`.
    ask: (me, nth) =>
      me.named('cultivate.C2S_SetGemProgramme', {
        gempro: { name: `早${nth}`, gems: [], gemfeature: 0, useknightid: 0 },
      }),
  },

  'levels of a core': {
    costs: ['coin', 'magnet'],
    prepare: (me) =>
      me.change(() => {
        const core = coreOf(me);
        // One level below the cap that holds without a rise in rarity.
        core.level = coreCap(core.base_id, false) - 1;
      }),
    ask: (me) => me.named('cultivate.C2S_ExclusiveLevelUp', { id: coreOf(me).id, uplevel: 1 }),
  },
  'refinements of the plainest piece': {
    times: 0,
    // The starting piece stands for rows that `canBeRefined` turns down, so not even one request
    // may succeed.
    ask: (me) =>
      me.named('cultivate.C2S_EquipmentRefineLevelUp', { ...place, items: [{ id: item.magnet, num: 1 }] }),
  },
  'a talent of a piece that is refined enough': {
    costs: ['coin'],
    times: ENDLESS,
    needs: [
      RefineUpConfig.Get(PART, 1)!.RefLvl,
      (me, refinelevel) => wear(me, { baseid: last.ID, refinelevel }),
    ],
    ask: (me) => me.named('cultivate.C2S_EquipmentRefineAwakeUp', place),
  },
  'a slot for a gem': {
    times: ENDLESS,
    needs: [slotOpening(1).level, growCore],
    // Position 2 is place 1, which is why the level comes from `slotOpening(1)`.
    ask: (me) =>
      me.named('cultivate.C2S_GemOnKnight', {
        targetknightbaseid: wearer(me).id,
        pos: 2,
        gemid: gemOf(me).id,
      }),
  },
  'the slot for a feature gem': {
    times: ENDLESS,
    needs: [slotOpening().level, growCore],
    // Position 0 is the feature slot, matching `slotOpening()` without a place.
    ask: (me) =>
      me.named('cultivate.C2S_GemOnKnight', {
        ...{
          targetknightbaseid: wearer(me).id,
          pos: 0,
          gemid: Object.values(featureGems.of(me.player))[0]!.id,
        },
      }),
  },
  'a plan whose gem has an open slot': {
    times: ENDLESS,
    needs: [slotOpening(1).level, growCore],
    // The only gem sits at place 1. Until that slot opens nothing in the plan fits, and using it
    // is refused.
    prepare: (me) => plan(me, [0, gemOf(me).id]),
    ask: usePlan,
  },
  'a slot for gear that a card has not got': {
    times: 0,
    ask: (me) =>
      me.named('cultivate.C2S_ResArmsOnKnight', {
        ...{ knightid: cast()[0]!.ID, resarmid: ARMS, pos: 1, isdown: false, changeknightid: 0 },
      }),
  },
  'a slot for an item that gear has not got': {
    times: 0,
    ask: (me) =>
      me.named('cultivate.C2S_ResArmsSetItem', { resarmid: ARMS, effectorder: 1, pos: 99, itemid: 71101 }),
  },
  'a slot for an imprint that a card has not got': {
    times: 0,
    // Even taking an imprint off is refused here, since the place is looked up on the card before
    // `markid` matters.
    ask: (me) => me.named('cultivate.C2S_UserMarkChange', { knightid: cast()[0]!.ID, pos: 3, markid: 0 }),
  },
});
