/*
 * Builds the bag's pages as plain data that a screen can draw. A page's `entries()` reads the
 * player's goods when it is called and turns each one into a key, a piece, descriptive lines and
 * actions. Lines and actions are functions, so they are worked out just for the entry that asks
 * for them. Actions that change what the player holds get a `refresh` callback, because entries
 * are snapshots and have to be built again afterwards. Pieces that can be combined go through one
 * builder whatever page they are on, and describe their result with `wholeLines`, which the item
 * pop-up uses too.
 */
import { type HeldItem, heldItems } from '../../data/goods/items.ts';
import { by } from '../../data/goods/sort-orders.ts';
import { passiveOf } from '../../rules/passives.ts';
import { DNAImprintConfig, HonorItemConfig } from '../../tables/cards.ts';
import { ItemMinorType as Minor } from '../../tables/enums/cards.ts';
import { FunctionType } from '../../tables/enums/functions.ts';
import { EquipmentConfig, EquipmentLevelDataConfig, GemFeatureConfig } from '../../tables/goods.ts';
import {
  type Action,
  APP,
  askWithRetry,
  C2S,
  GetInbornDescribe,
  ShowItemDetails,
  shortCount,
  showAwards,
  word,
} from '../../toolbox/index.ts';
import { bestCoreFirst, levelRow, stepLines } from '../cores/core-lines.ts';
import { suitLines } from '../equipment/suit-lines.ts';
import { featurePiece, gemPiece, growAction, openGem, sumLines, talentLines } from '../gems/card-gems.ts';
import { attributeLines, type Line, valuesOf } from '../look/lines.ts';
import type { Piece } from '../look/piece.ts';

/** An entry of the bag. */
export interface BagEntry {
  /** Unique id; for items that are held in numbers, the item's id. */
  key: number;
  piece: Piece;
  /** Describes the entry; for pieces, what they can be combined to. */
  lines(): Line[];
  /**
   * `item` and `fragment` call `refresh` once the goods have changed; actions that just open
   * something else ignore it.
   */
  actions(refresh: () => void): Action[];
}

/** A page of the bag. Other screens open the bag at its `index`. */
interface BagPage {
  /**
   * Looked up by value, not by position in `bagPages`: the fourth page there has index 10.
   */
  index: number;
  name: string;
  entries(): BagEntry[];
  /** The kind with which `BIZResolve` decomposes this page's entries. */
  resolvedAs?: number;
}

/**
 * Items of these minor types get a button to use them. The other items get the one that shows
 * where they come from.
 */
const USED: readonly number[] = [
  Minor.Box_Random,
  Minor.Box_Choose,
  Minor.GIRL_Choose,
  Minor.Skin_Choose,
  Minor.StaminaRecover,
  Minor.BindItem,
];

const itemPiece = ({ id, num, cfg }: HeldItem): Pick<BagEntry, 'key' | 'piece'> => ({
  key: id,
  piece: { item: id, level: shortCount(num), hasNews: cfg.RedPoint === 1 },
});

const item = (held: HeldItem): BagEntry => ({
  ...itemPiece(held),
  // Empty because the bag screen puts the item's own description above these lines.
  lines: () => [],
  actions: (refresh) =>
    USED.includes(held.cfg.MinorType)
      ? [
          {
            text: '用掉',
            tone: 'gold',
            go: () =>
              APP.Helper.BagHelper.UseItem(held.id, ({ award }) => {
                // Refreshing comes first, so that the bag already shows the new counts when the
                // awards appear. An empty award opens no window.
                refresh();
                if (award.length) showAwards(award);
              }),
          },
        ]
      : [sourcesAction(held.id)],
});

const sourcesAction = (id: number): Action => ({
  text: '哪里有',
  tone: 'teal',
  go: () => ShowItemDetails(id),
});

/** Pieces that can be combined: shows the result, and how many are still missing. */
function fragment(held: HeldItem): BagEntry {
  const { id, num, cfg } = held;
  const need = APP.Helper.BagHelper.GetDebrisComposeNeedCount(id);
  // The player can have only one of these: its pieces then improve it
  const isThere =
    APP.DATA.CardBag.IsHaveTheHero(cfg.ItemEffect) || APP.DATA.ArmsBag.IsHaveTheArms(cfg.ItemEffect);
  // `need > 0` keeps pieces without a known need from counting as complete. With a need of 50, 50
  // pieces are enough and 49 are not; a card or arm that the player already has turns this off
  // whatever the number.
  const isWhole = need > 0 && num >= need && !isThere;
  return {
    key: id,
    piece: { item: id, level: shortCount(num), hasNews: isWhole },
    // The bar stops at full while the label keeps the real numbers: 120 pieces with a need of 50
    // give progress 1 and "120/50". A need of 0 gives progress 0 instead of a division by zero.
    lines: () => [
      { progress: need ? Math.min(1, num / need) : 0, label: `${num}/${need}` },
      ...wholeLines(cfg.ItemEffect),
    ],
    actions: (refresh) =>
      isWhole
        ? [
            {
              text: '拼起来',
              tone: 'gold',
              // The request names the result, not the pieces, and makes one at a time. Whatever
              // pieces remain show up after the refresh.
              go: () =>
                askWithRetry(C2S('cs.SyntheticFragments'), { id: cfg.ItemEffect, num: 1 }, () => {
                  refresh();
                  showAwards([{ value: cfg.ItemEffect, size: 1 }]);
                }),
            },
          ]
        : [sourcesAction(id)],
  };
}

/** What an item gives on its first level. */
export function wholeLines(id: number): Line[] {
  // The id is looked up as each of the four kinds, and the first match below decides. Callers
  // needn't know what kind of thing they have.
  const [core, equipment, honor, imprint] = [
    APP.DATA.ExclusiveBag.NewTempEqupiment(id),
    EquipmentConfig.Get(id),
    HonorItemConfig.Get(id),
    DNAImprintConfig.Get(id),
  ];
  // The temporary core is an object even when the id belongs to something else, so its config's ID
  // is tested and not the object itself.
  if (core.cfg.ID) return [...attributeLines(valuesOf(levelRow(core))), ...stepLines(core, true)];
  if (equipment) {
    // Equipment shares its level rows: they are found by `LevelQ` and the level, not by the
    // equipment's id.
    const first = EquipmentLevelDataConfig.Get(equipment.LevelQ, 1);
    return [...attributeLines(valuesOf(first)), ...suitLines(equipment, '同一套的')];
  }
  if (honor) return attributeLines(valuesOf(honor));
  // Ids of none of the four kinds, such as plain items, give an empty list that callers can spread
  // without a check.
  if (!imprint) return [];
  // An imprint has no attribute rows here: its passive is put into words, and a line for extra
  // power follows unless that is 0.
  const { type, target, params, extraCE } = passiveOf(imprint);
  return [
    { effect: GetInbornDescribe(type, target, [...params]), isReached: true },
    ...(extraCE ? [{ text: word('gives_power', extraCE) }] : []),
  ];
}

/**
 * Cores show their present level, unlike `wholeLines`, which describes a new one. Level 3 is
 * labelled "+3", and level 0 gets no label.
 */
const cores = (): BagEntry[] =>
  APP.DATA.ExclusiveBag.Array.sort(bestCoreFirst).map((core) => ({
    key: core.uniqueId,
    piece: { item: core.id, level: core.level ? `+${core.level}` : undefined, wearer: core.ownerId },
    lines: () => [...attributeLines(valuesOf(levelRow(core))), ...stepLines(core, true)],
    actions: () => [
      {
        text: '升级',
        tone: 'gold',
        // Whether the function is open is checked on the click, so the button is there even while
        // cores can't be improved yet.
        go: () => {
          if (APP.Helper.ConditionHelper.IsFunctionOpen(FunctionType.ExclusiveCore))
            APP.BIZ.Active('BIZExclusive', core, 2);
        },
      },
    ],
  }));

const gems = (): BagEntry[] =>
  APP.DATA.CardGems.Array.sort(APP.Helper.BagHelper.GemBagSort).map((gem) => ({
    key: gem.uniqueID,
    piece: gemPiece(gem),
    // The summing helper takes a list of gems; with a single id it describes just this gem.
    lines: () => sumLines([gem.uniqueID]),
    actions: () => [
      { text: '细看', tone: 'teal', go: () => openGem(gem.uniqueID, false) },
      { ...growAction(gem.uniqueID), tone: 'gold' },
    ],
  }));

/**
 * The two ids are negated, so they sort in the opposite direction to being free and to quality. A
 * gem without a config row counts as quality 0.
 */
const features = (): BagEntry[] =>
  APP.DATA.FeatureGemsBag.Array.sort(
    by(
      ({ isFree }) => Number(isFree),
      ({ baseID }) => GemFeatureConfig.Get(baseID)?.FeatureQuality ?? 0,
      ({ baseID }) => -baseID,
      ({ uniqueID }) => -uniqueID,
    ),
  ).map((gem) => ({
    key: gem.uniqueID,
    piece: featurePiece(gem),
    // The talent is described together with the gems of the card that wears it. If no such card is
    // found, an empty list stands in.
    lines: () => talentLines(gem, APP.DATA.CardBag.Get(gem.knightid)?.gems ?? []),
    actions: () => [],
  }));

const imprints = (): BagEntry[] =>
  APP.DATA.DNAImprintBag.sorted.map(({ uid, id, ownerId }) => ({
    key: uid,
    piece: { item: id, wearer: ownerId },
    // Imprints have no level here, so the id alone is enough to describe them.
    lines: () => wholeLines(id),
    actions: () => [sourcesAction(id)],
  }));

const honors = (): BagEntry[] =>
  APP.DATA.HonorItemBag.Array.map((held) => ({
    ...itemPiece(held),
    lines: () => wholeLines(held.id),
    actions: () => [{ text: '去队伍', tone: 'gold', go: () => APP.BIZ.Active('BIZTeam', 1, 0) }],
  }));

/**
 * An arm can have several wearers, but a piece has room for one: the first is shown, or none if
 * the list is empty.
 */
const arms = (): BagEntry[] =>
  APP.DATA.ArmsBag.Array.map(({ id, level, knightids }) => ({
    key: id,
    piece: { item: id, level: `Lv.${level}`, wearer: knightids[0] },
    lines: () => [],
    actions: () => [],
  }));

/**
 * Card pieces don't come through here, because they are sorted by their own comparison on their
 * page.
 */
const fragments = (kind: Minor): BagEntry[] =>
  heldItems(kind).sort(APP.Helper.BagHelper.EquipmentPieceSort).map(fragment);

/**
 * Kept off the first page because each of these has a place on another one. A type added here
 * needs a page that lists it, or its items vanish from the bag.
 */
const PIECES: readonly number[] = [
  Minor.Piece_Card,
  Minor.Piece_Exclusive,
  Minor.Piece_Equip,
  Minor.Piece_HonorItem,
  Minor.Piece_ResArm,
];

/**
 * The order here is the order of the tabs, and the first page is the one the screen falls back to.
 * `resolvedAs` has to be a key of `kinds` in `resolvable.ts`; the page of card and equipment
 * pieces has none and so gets no button to decompose.
 */
export const bagPages: readonly BagPage[] = [
  {
    index: 0,
    name: '道具',
    resolvedAs: 0,
    // Honor items are left out by id, since they have their own page; their pieces are left out by
    // minor type.
    entries: () =>
      heldItems()
        .filter(({ id, cfg }) => !PIECES.includes(cfg.MinorType) && !HonorItemConfig.Get(id))
        .sort(APP.Helper.BagHelper.ItemBagSort)
        .map(item),
  },
  {
    index: 1,
    name: '碎片',
    entries: () => [
      ...heldItems(Minor.Piece_Card).sort(APP.Helper.BagHelper.CardPieceSort).map(fragment),
      ...fragments(Minor.Piece_Equip),
    ],
  },
  { index: 5, name: '核心', resolvedAs: 5, entries: () => [...cores(), ...fragments(Minor.Piece_Exclusive)] },
  { index: 10, name: '宝石', resolvedAs: 10, entries: gems },
  { index: 11, name: '特性', resolvedAs: 11, entries: features },
  { index: 7, name: '印记', resolvedAs: 7, entries: imprints },
  {
    index: 8,
    name: '奖状',
    resolvedAs: 8,
    entries: () => [...honors(), ...fragments(Minor.Piece_HonorItem)],
  },
  { index: 9, name: '家伙', resolvedAs: 9, entries: () => [...arms(), ...fragments(Minor.Piece_ResArm)] },
];
