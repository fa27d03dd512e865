/*
 * Builds the card home's equipment page as a record of slots, lines and buttons, and sends the
 * requests that change the pieces. `makeRecord` looks up the chosen piece and settles on one of
 * two modes: levelling while the level table has a further row, or turning into a better piece
 * once it has none and a successor is named. The line builders just read tables and the card,
 * while the `go` callbacks check conditions and then send. Each request gets `this.changed` or a
 * callback that runs it, so the page is told once the change is through. Buttons that alter
 * something are offered only for the player's own card.
 */
import { IsOpenEquipDevelop, IsOpenEquipDevelopOther } from '../../data/cards/helper/growing.ts';
import { isAnyLit } from '../../data/red-points/red-points.ts';
import type { CardPiece } from '../../data/worn/equipment.ts';
import { CARD_PAGES, registerCardTab } from '../../panels/card-pages.ts';
import { coinsBetween, type GrowingPiece, strengthenAll } from '../../rules/equipment.ts';
import { PARTS } from '../../rules/equipment-key.ts';
import { canBeRefined } from '../../rules/refining.ts';
import { suitsOf } from '../../rules/worn-attributes.ts';
import { TeamType } from '../../tables/enums/cards.ts';
import { FunctionType } from '../../tables/enums/functions.ts';
import { ItemIDEnum } from '../../tables/enums/items.ts';
import { RedPointType as Type } from '../../tables/enums/red-points.ts';
import { EquipmentConfig, EquipmentLevelDataConfig, RefinementConfig } from '../../tables/goods.ts';
import {
  type Action,
  APP,
  askWithRetry,
  C2S,
  confirm,
  GetItemName,
  type Node,
  openCoinSource,
  registerController,
  shortCount,
  showGain,
  toast,
  word,
} from '../../toolbox/index.ts';
import { attributeLines, costPiece, type Line, pieceLines, valuesOf } from '../look/lines.ts';
import type { Piece } from '../look/piece.ts';
import { WearPage, type WearPageRecord } from '../look/wear-page.ts';
import { refineTalents } from './biz-equip-refine.ts';

const coins = () => APP.DATA.ItemBag.GetCount(ItemIDEnum.Coin);
/**
 * Reduces a worn piece to what the shared strengthening rules calculate with: its level, its cap
 * and the key of its cost curve.
 */
const growing = ({ level, cfg }: CardPiece) => ({ level, maxLevel: cfg.MaxLevel, curve: cfg.LevelCostQ });

/**
 * The card home's page of equipment. It belongs to the card's place in the line-up: each of the four pieces is levelled
 * up, and then turned into a better one. Prices: `content/card-game/tables/gear.ts`. There is no daily limit. Unlock
 * level: `Equipment` in `content/card-game/tables/functions.ts`.
 */
class BIZTapEquipInfo extends WearPage {
  /**
   * The order comes from `PARTS`, and a part without a piece stays as `undefined`. That keeps each
   * index equal to the slot's position, which `this.chosen` relies on.
   */
  private get pieces(): (CardPiece | undefined)[] {
    const worn = this.card.equipments;
    return PARTS.map((part) => worn[part]);
  }

  protected override makeRecord(): WearPageRecord {
    const { pieces, card } = this;
    const piece = pieces[this.chosen];
    const slots = pieces.map((each) => this.RefreshBtnEqu(each));
    // Without a chosen piece there is no table row to read, so the record ends here. The slots are
    // still handed over, so another one can be picked.
    if (!piece) {
      return {
        slots,
        lines: [{ text: word('no_equipment_outside') }],
        actions: card.isSelf ? [{ text: '去排队', tone: 'gold', go: () => APP.BIZ.Active('BIZTeam') }] : [],
      };
    }
    // The last level is found by a missing row: a piece at level 20 is finished when its `LevelQ`
    // has no row 21. `strengthenAll` tests `cfg.MaxLevel` instead, so the level table and that
    // column have to agree.
    const isLast = !EquipmentLevelDataConfig.Get(piece.cfg.LevelQ, piece.level + 1);
    // A finished piece whose `AfterReform` is 0 stays in the levelling view, which then shows the
    // limit text and just the button for all pieces.
    const canRefit = isLast && Boolean(piece.cfg.AfterReform);
    return {
      slots,
      lines: [
        ...(canRefit ? this.RefreshRefit(piece) : this.RefreshLv(piece, isLast)),
        ...this.RefreshFactory(piece),
        ...this.ways(piece),
      ],
      actions: card.isSelf ? (canRefit ? this.refitActions(piece) : this.levelActions(piece, isLast)) : [],
    };
  }

  private RefreshBtnEqu(piece: CardPiece | undefined): Piece {
    // An empty part still yields an entry; dropping it would shift the slots after it away from
    // their indexes in `pieces`.
    if (!piece) return { item: 0, isLocked: true };
    const { id, level, refinelevel } = piece;
    return { item: id, level: `Lv.${level}`, note: refinelevel ? `精${refinelevel}` : undefined };
  }

  // --- Levels

  private RefreshLv({ cfg, level }: CardPiece, isLast: boolean): Line[] {
    // Another player's card shows its current values without a next level to compare, because
    // `next` stays undefined.
    const hasNext = !isLast && this.card.isSelf;
    const next = hasNext ? EquipmentLevelDataConfig.Get(cfg.LevelQ, level + 1) : undefined;
    return [
      { head: GetItemName(cfg.ID), note: `${level}/${cfg.MaxLevel}级` },
      ...attributeLines(valuesOf(EquipmentLevelDataConfig.Get(cfg.LevelQ, level), next)),
      ...(isLast ? [{ text: word('equip_level_limit') }] : []),
    ];
  }

  /**
   * Offers one and five levels for this piece plus the button for all. At the last level that
   * button remains, as other pieces may still have room.
   */
  private levelActions(piece: CardPiece, isLast: boolean): Action[] {
    const grow = (count: number): Action => {
      // The price is clipped at the cap: for a piece at level 18 of 20, `+5` gives `last` = 20 and
      // so shows the cost of two levels. The clipping concerns the price alone; `strengthen` gets
      // the full `count`.
      const last = Math.min(piece.cfg.MaxLevel, piece.level + count);
      return {
        text: `+${count}级`,
        tone: count > 1 ? 'gold' : 'green',
        price: { value: ItemIDEnum.Coin, size: coinsBetween(piece.cfg.LevelCostQ, piece.level, last) ?? 0 },
        go: () => this.strengthen(piece, count),
      };
    };
    const all: Action = { text: '一起升', tone: 'blue', go: () => this.strengthenAll() };
    return isLast ? [all] : [all, grow(1), grow(5)];
  }

  /**
   * Tests the level limit first and the coins second, so a piece that can't grow further never
   * leads to the page for getting coins.
   */
  private strengthen(piece: CardPiece, count: number): void {
    const { cfg, level } = piece;
    const { BagHelper, SystemHelper } = APP.Helper;
    // The stricter of two limits counts, the one for this piece and the general one. With 30 and
    // 25, a piece at level 25 is stopped.
    const most = Math.min(
      SystemHelper.EquipmentCurrentMaxLevel(cfg.ID),
      SystemHelper.EquipmentTotalMaxLevel(),
    );
    if (level >= most) toast(word('equip_level_limit'));
    else if (coins() < (coinsBetween(cfg.LevelCostQ, level) ?? 0)) openCoinSource();
    else {
      // With `isall` false the request names a single piece by team position and part;
      // `strengthenAll` sends `isall` true and leaves `part` and `count` out.
      askWithRetry(
        C2S('cultivate.EquipmentLevelUp'),
        { isall: false, teampos: BagHelper.GetEquipmentTeamPos(piece), part: cfg.Part, count },
        this.changed,
      );
    }
  }

  private strengthenAll(): void {
    if (!APP.Helper.ConditionHelper.IsFunctionOpen(FunctionType.OneKey_Strengthen)) return;
    // `flatMap` drops the empty parts, so the rules see real pieces only. The list isn't empty in
    // practice, since the buttons leading here are built only when the chosen slot holds a piece.
    const pieces = this.pieces.flatMap((piece) => (piece ? growing(piece) : []));
    if (pieces.every(({ level, maxLevel }) => level >= maxLevel)) {
      toast(word('equip_level_limit'));
      return;
    }
    const { total, steps } = this.GetStrengthenMasterGold(pieces);
    // Pieces at their cap were ruled out above, so zero steps here means too few coins. In the
    // reverse order, a fully levelled set would send the player off to get coins.
    if (!steps) {
      openCoinSource();
      return;
    }
    const teampos = APP.DATA.Team.GetLineupIndex(this.card.uniqueId);
    // The total in the question was worked out from the coins held when the button was pressed.
    // The request itself carries no price and no number of steps.
    confirm(word('levelUp_all', shortCount(total)), () =>
      askWithRetry(C2S('cultivate.EquipmentLevelUp'), { isall: true, teampos }, this.changed),
    );
  }

  /** How many steps the player can pay for, and their price. */
  private GetStrengthenMasterGold(pieces: readonly GrowingPiece[]) {
    return strengthenAll(pieces, coins());
  }

  // --- The next better piece

  private RefreshRefit({ cfg, level }: CardPiece): Line[] {
    // `makeRecord` comes here only when `AfterReform` is set, and the row it names must exist in
    // the equipment table.
    const next = EquipmentConfig.Get(cfg.AfterReform)!;
    // This only adds a line with the required player level. The button stays, and `RefitEquipment`
    // does its own check when pressed.
    const isEarly = APP.DATA.Player.level < cfg.LevelCondition;
    // Compares the piece at its present level with its successor at level 1, so a piece at level
    // 20 is set against row 1 of the successor's own `LevelQ`.
    const [now, then] = [
      EquipmentLevelDataConfig.Get(cfg.LevelQ, level),
      EquipmentLevelDataConfig.Get(next.LevelQ, 1),
    ];
    // `CostItem` and `CostNum` are parallel lists, matched by index; an item without a number is
    // shown with 0.
    return [
      { head: GetItemName(cfg.ID), note: `翻新成${GetItemName(next.ID)}` },
      ...attributeLines(valuesOf(now, this.card.isSelf ? then : undefined)),
      ...pieceLines(cfg.CostItem.map((item, i) => costPiece(item, cfg.CostNum[i] ?? 0))),
      ...(isEarly ? [{ text: word('refit_lv_limit', cfg.LevelCondition) }] : []),
    ];
  }

  private refitActions(piece: CardPiece): Action[] {
    return [
      { text: '一起升', tone: 'blue', go: () => this.strengthenAll() },
      { text: '翻新', tone: 'gold', go: () => this.RefitEquipment(piece) },
    ];
  }

  private RefitEquipment(piece: CardPiece): void {
    const { BagHelper } = APP.Helper;
    // The helper has to agree before anything is sent, as the button is shown even when the
    // player's level or items fall short.
    if (!BagHelper.IsEquipmentCanRefit(piece, true)) return;
    const teampos = BagHelper.GetEquipmentTeamPos(piece);
    const { Part, AfterReform } = piece.cfg;
    // The page is updated before the success screen is queued. `AfterReform` was read before the
    // request, so that screen gets the successor's ID even if the piece has changed by then.
    askWithRetry(C2S('cultivate.EquipmentReformUp'), { teampos, part: Part }, () => {
      this.changed();
      showGain(() => APP.BIZ.Additive('BIZEquRefitSuccess', AfterReform));
    });
  }

  // --- Refining, suit, sum

  /** Shown once a card of the line-up wears a piece that can be refined. */
  private RefreshFactory(piece: CardPiece): Line[] {
    const { card } = this;
    const { cfg, refinelevel } = piece;
    // Own cards and those of other players have separate opening conditions. If the piece can't be
    // refined or the matching condition fails, the empty list adds nothing to the page.
    if (!canBeRefined(cfg) || !(card.isSelf ? IsOpenEquipDevelop() : IsOpenEquipDevelopOther())) return [];
    const refine = () => APP.BIZ.Additive('BIZEquipRefine', piece, this.changed);
    // On another player's card the talents are cut down to those reached. The `in` test is needed
    // because some kinds of `Line` have no `isReached`.
    return [
      { head: '精炼', note: `${refinelevel}级` },
      ...(card.isSelf ? [{ hint: word('refine_hint'), button: '去精炼', go: refine }] : []),
      ...attributeLines(valuesOf(RefinementConfig.Get(cfg.Part, refinelevel))),
      ...refineTalents(piece).filter((line) => card.isSelf || ('isReached' in line && line.isReached)),
    ];
  }

  private ways(piece: CardPiece): Line[] {
    const worn = Object.values(this.card.equipments);
    // The suits are worked out over all worn pieces, then the one of the chosen piece is picked.
    // If none matches, the suit row is left out instead of showing an empty count.
    const suit = suitsOf(worn.map((each) => each.worn)).find(({ suitID }) => suitID === piece.cfg.SuitID);
    const { Team } = APP.DATA;
    return [
      ...(suit
        ? [
            {
              hint: word('suit_worn', suit.count),
              button: '看套装',
              go: () => APP.BIZ.Additive('BIZEquSuitInfo', piece),
            },
          ]
        : []),
      {
        hint: word('equipment_together'),
        button: '总属性',
        go: () => APP.BIZ.Additive('BIZEquDetailInfo', worn),
      },
      ...(this.card.isSelf
        ? [
            {
              hint: word('equipment_stays'),
              button: '换着穿',
              go: () =>
                APP.BIZ.Additive(
                  'BIZTeamPrepare',
                  TeamType.MAIN_TEAM,
                  Team.GetTeamOnBattle(TeamType.MAIN_TEAM),
                ),
            },
          ]
        : []),
    ];
  }

  // Not called in this client

  SetRoot(node: Node): void {
    this.ui.node.setParent(node);
  }

  /** For pages that show attributes before and after a change of the line-up. This one has none of these. */
  ShowCacheInfo(_before: unknown, _after: unknown): void {}

  GetAttrsRootList(): ReadonlyMap<number, Node> {
    return new Map();
  }
}

// The name has to be the same here, in the tab's `screen` and in the `Screens` interface below,
// since the screen is opened by this string.
registerController('BIZTapEquipInfo', BIZTapEquipInfo);
registerCardTab({
  index: CARD_PAGES.equipment,
  screen: 'BIZTapEquipInfo',
  name: '装备',
  picture: 'tab/wear',
  // `place` is the card's position in the team and is needed to look up the red points, so cards
  // outside the team are ruled out first.
  hasNews({ id }) {
    const [isThere, place] = APP.DATA.Team.CardContains(id);
    return (
      isThere &&
      isAnyLit([Type.EquipDevelopAwake, Type.EquipDevelopDevelop, Type.LineupGirl_Equipment_CanReform], place)
    );
  },
  opensWith: FunctionType.Equipment,
});

declare module '../../../core/screens.ts' {
  interface Screens {
    BIZTapEquipInfo: BIZTapEquipInfo;
  }
}
