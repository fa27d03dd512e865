import type { Card } from '../../data/cards/card.ts';
import { gemRequests } from '../../data/worn/gem-requests.ts';
import { FEATURE_SLOT, SLOTS, whyClosed } from '../../data/worn/gem-slots.ts';
import type { CardGem, FeatureGem } from '../../data/worn/gems.ts';
import { formsPattern, gemAttributes, gemTalents } from '../../rules/worn-attributes.ts';
import { CharacterConfig } from '../../tables/cards.ts';
import {
  GemConfig,
  GemEntryProbConfig,
  GemFeatureConfig,
  GemFeatureUnlockConfig,
} from '../../tables/goods.ts';
import {
  type Action,
  APP,
  confirm,
  GetHaveColorStr,
  GetItemName,
  GetPropertyNumber,
  toast,
  word,
} from '../../toolbox/index.ts';
import { attributeLines, compareAttributes, type Line } from '../look/lines.ts';
import type { Piece } from '../look/piece.ts';

export const gemById = (id: number): CardGem | undefined => APP.DATA.CardGems.Get(id);
export const featureById = (id: number): FeatureGem | undefined => APP.DATA.FeatureGemsBag.Get(id);

export const gemPiece = (gem: CardGem): Piece => ({
  item: gem.baseID,
  level: `Lv.${gem.level}`,
  stars: gem.cfg.GemQuality,
  wearer: gem.knightid,
  isLocked: gem.IsLock(),
  isGrey: gem.IsAbandon(),
});

export const featurePiece = (gem: FeatureGem): Piece => ({
  item: gem.baseID,
  stars: GemFeatureConfig.Get(gem.baseID)?.FeatureQuality,
  wearer: gem.knightid,
  isLocked: gem.IsLock(),
  isGrey: gem.IsAbandon(),
});

// --- Slots

/** A plan can contain gems for slots that are closed on the card. */
const lockIf = (why: string | undefined): Partial<Piece> =>
  why ? { isLocked: true, isGrey: true, note: word('slot_is_closed') } : {};

/**
 * Four gem slots and the slot of the feature gem. `card` locks those that it hasn't unlocked. What unlocks them:
 * `GemBaseOpenExCond` in `content/card-game/tables/parameters.ts`.
 */
export function slotPieces(
  gems: readonly number[],
  feature: number,
  tap: (slot: number, gemId: number) => void,
  card?: Card,
): Piece[] {
  const closed = (slot: number) => card && whyClosed(card, slot);
  const empty = (slot: number): Piece => {
    const why = closed(slot);
    return {
      item: 0,
      isLocked: why !== undefined,
      note: slot === FEATURE_SLOT ? '特性' : '',
      go: () => (why ? toast(why, 2) : tap(slot, 0)),
    };
  };
  const four = SLOTS.map((slot, i): Piece => {
    const gem = gemById(gems[i] ?? 0);
    return gem
      ? { ...gemPiece(gem), wearer: 0, ...lockIf(closed(slot)), go: () => tap(slot, gem.uniqueID) }
      : empty(slot);
  });
  const last = featureById(feature);
  const isValid = last && patternOf(gems, last);
  return [
    ...four,
    last
      ? {
          ...featurePiece(last),
          wearer: 0,
          isGrey: !isValid,
          note: isValid ? '' : word('invalid'),
          ...lockIf(closed(FEATURE_SLOT)),
          go: () => tap(FEATURE_SLOT, last.uniqueID),
        }
      : empty(FEATURE_SLOT),
  ];
}

/** The same slots for the screen of a core: a tap shows the gem, or the gems to choose from. */
export const gemSlots = (card: Card, owner: { Refresh(): void }): Piece[] =>
  slotPieces(
    card.gems,
    card.gemfeature,
    (slot, gemId) => {
      const change = () => APP.BIZ.Active('BIZGemChange', slot === FEATURE_SLOT, slot, card.id, owner);
      if (gemId)
        openGem(
          gemId,
          slot === FEATURE_SLOT,
          wornActions(card.id, slot, gemId, change, () => owner.Refresh()),
        );
      else change();
    },
    card,
  );

export const growAction = (gemId: number): Action => ({
  text: '升级',
  tone: 'green',
  go: () => APP.BIZ.Active('BIZGemLevelUp', gemId),
});

export function wornActions(
  cardId: number,
  slot: number,
  gemId: number,
  change: (() => void) | null,
  done: () => void,
): Action[] {
  return [
    ...(slot === FEATURE_SLOT ? [] : [growAction(gemId)]),
    ...(change ? [{ text: '换一颗', tone: 'blue' as const, go: change }] : []),
    { text: '取下', tone: 'coral', go: () => gemRequests.GemOnKnight(cardId, slot, 0, done) },
  ];
}

/** Opens a gem's pop-up, and compares it with the gem that is in the slot now (`otherId`). */
export function openGem(
  gemId: number,
  isFeature: boolean,
  actions: readonly Action[] = [],
  otherId = 0,
): void {
  APP.BIZ.Additive(
    isFeature ? 'BIZGemDetail_Special_Comp' : 'BIZGemDetail_Normal_Comp',
    gemId,
    otherId,
    actions,
  );
}

/** Asks before a change of cores takes gems off. They come back into the bag. */
export function confirmGemsLost(count: number, change: () => void): void {
  if (count) confirm(word('gems_come_off', count), change);
  else change();
}

// --- Attributes and passives

/** The attributes of a gem's random entry, by its row. */
export function entryText(id: number): string {
  const { PropTypes = [], PropValues = [] } = GemEntryProbConfig.Get(id) ?? {};
  return PropTypes.map((type, i) => GetPropertyNumber(type, PropValues[i]!)).join('，');
}

/** A gem's random entries, and the levels that unlock more of them. */
export const entryLines = ({ cfg, prob }: CardGem): Line[] =>
  cfg.EntryPos.map((place, i) => {
    const entry = prob.find(({ key }) => key === place);
    return {
      effect: entry ? entryText(entry.value) : `???　${word('gem_entry_at_level', cfg.UnlockLevel[i] ?? 0)}`,
      isReached: entry !== undefined,
    };
  });

const wornOf = (gems: readonly number[]) => gems.map((id) => gemById(id)?.worn);

export const levelSum = (gems: readonly number[]): number =>
  gems.reduce((sum, id) => sum + (gemById(id)?.level ?? 0), 0);

const patternOf = (gems: readonly number[], { baseID }: FeatureGem): boolean =>
  formsPattern(wornOf(gems), baseID);

/** The sum of attributes of several gems, compared with that of `others` if given. */
export function sumLines(gems: readonly number[], others?: readonly number[]): Line[] {
  const [now, then] = [gems, others].map((ids) => ids && gemAttributes(wornOf(ids)));
  const attributes = compareAttributes(now!, then);
  if (!attributes.length) return [];
  return [{ head: '合计', note: `总等级${levelSum(others ?? gems)}` }, ...attributeLines(attributes)];
}

/** The kinds of gems that a feature gem needs. Those that are there are highlighted. */
function askedText({ baseID }: FeatureGem, gems: readonly number[]): string {
  const there = gems.map((id) => gemById(id)?.cfg.GemTile);
  return (GemFeatureConfig.Get(baseID)?.GemType ?? [])
    .map((tile) => {
      const place = there.indexOf(tile);
      if (place >= 0) there.splice(place, 1);
      const name = word(`gem_tile_${tile}`);
      return place < 0 ? name : GetHaveColorStr(name);
    })
    .join('　');
}

/** A talent's buffs with their amounts, which are thousandths. */
const buffsText = ({ EffectDes, EffectValues }: InstanceType<typeof GemFeatureUnlockConfig>): string =>
  EffectDes.map((id, i) => word(`buff_effect_${id}`, `${(EffectValues[i] ?? 0) / 10}%`)).join('，');

/** What a feature gem needs, and the buffs that it gives in fights. */
export function talentLines(feature: FeatureGem | undefined, gems: readonly number[]): Line[] {
  if (!feature) return [];
  const { baseID: featureGem } = feature;
  const total = levelSum(gems);
  const reached = gemTalents({ gems: wornOf(gems), featureGem }, (...condition) =>
    APP.Helper.ConditionHelper.IsCompositeConditionEnough(...condition),
  );
  const rows = Object.values(GemFeatureUnlockConfig.data?.[featureGem] ?? {});
  return [
    { head: GetItemName(featureGem) },
    { effect: askedText(feature, gems), isReached: patternOf(gems, feature) },
    ...rows.map((row): Line => {
      const isReached = reached.includes(row);
      const text = buffsText(row);
      return {
        effect: isReached
          ? GetHaveColorStr(text)
          : total < row.GemLvl
            ? `${word('gem_level_sum', row.GemLvl)}　${text}`
            : text,
        isReached,
      };
    }),
  ];
}

/** All that a card's gems give, and what unlocks its further slots. */
export function cardGemLines(card: Card): Line[] {
  const lines = [...sumLines(card.gems), ...gemTalentLines(card)];
  const next = [...SLOTS, FEATURE_SLOT].flatMap((slot) => whyClosed(card, slot) ?? []);
  return [
    ...(lines.length ? lines : [{ text: word('no_gems_yet') }]),
    ...next.map((why) => ({ effect: why, isReached: false })),
    ...(CharacterConfig.Get(card.id)?.ExEffect === 1
      ? [
          {
            hint: word('gem_shine_hint'),
            button: '看看',
            go: () => APP.BIZ.Additive('BIZGemRolePreivew', card.id),
          },
        ]
      : []),
  ];
}

const gemTalentLines = (card: Card): Line[] => talentLines(featureById(card.gemfeature), card.gems);

/** The kinds of gems, for tabs; 0 is for all. */
export const gemKinds = () => [0, ...new Set(GemConfig.rows().map(({ GemTile }) => GemTile))];
