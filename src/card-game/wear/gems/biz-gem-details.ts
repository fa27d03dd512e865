/*
 * Shows a single gem in a pop-up, in one form for normal gems and another for feature gems. The
 * shared base class stores what the opener passes in: the gem, the one it would replace and the
 * buttons to offer. Each form then looks the gem up again whenever its record is made, and returns
 * null if it is gone. The lock lines are exported because the level-up screen shows them too.
 */
import { GemLockType } from '../../../core/enums/game.ts';
import { gemRequests } from '../../data/worn/gem-requests.ts';
import type { FeatureGem } from '../../data/worn/gems.ts';
import { gemAttributes } from '../../rules/worn-attributes.ts';
import { FunctionType } from '../../tables/enums/functions.ts';
import { GemLevelDataConfig } from '../../tables/goods.ts';
import {
  type Action,
  APP,
  confirm,
  GetColoredName,
  GetItemName,
  registerController,
  toast,
  word,
} from '../../toolbox/index.ts';
import { attributeLines, compareAttributes, type Line, valuesOf } from '../look/lines.ts';
import { WearPopUp, type WearPopUpRecord } from '../look/wear-pop-ups.ts';
import {
  entryLines,
  featureById,
  featurePiece,
  gemById,
  gemPiece,
  levelSum,
  talentLines,
} from './card-gems.ts';

/**
 * Holds what both forms need from the opener. Subclasses supply the record and read `gemId`,
 * `otherId` and `actions` for it.
 */
abstract class GemDetail extends WearPopUp {
  protected gemId = 0;
  protected otherId = 0;
  private given: readonly Action[] = [];

  /** `otherId` is the gem that is in the slot now. */
  override OnOpen(gemId: number, otherId = 0, actions: readonly Action[] = []): void {
    // A gem isn't compared with itself: if both ids are the same, `otherId` becomes 0 and the
    // comparison is dropped.
    Object.assign(this, { gemId, otherId: otherId === gemId ? 0 : otherId, given: actions });
  }

  /**
   * Rebuilds the opener's buttons through `leaveTo`. `go` is optional, so a button without one has
   * nothing further to run.
   */
  protected get actions(): Action[] {
    return this.given.map(({ text, tone, go }) => this.leaveTo(text, () => go?.(), tone));
  }
}

/** Buttons to lock a gem, so that it can't be used up, or to mark it as one that may be. */
export function lockLines(gem: FeatureGem, done: () => void): Line[] {
  // Sends the new state only after the player confirms, and hands `done` to the request so that
  // the caller can refresh.
  const change = (question: string, to: GemLockType) =>
    confirm(word(question), () => gemRequests.GemLocked(gem.uniqueID, to, null, null, done));
  // One field holds all three states, so `unLock` undoes a lock as well as a snack mark.
  const { unLock, Lock, Abandon } = GemLockType;
  return [
    {
      hint: word(gem.IsLock() ? 'gem_is_locked' : 'gem_can_be_locked'),
      button: gem.IsLock() ? '解锁' : '上锁',
      // A gem can't go straight from snack to locked: the player has to take the mark off first.
      // The other button keeps the same rule the other way round.
      go: () => {
        if (gem.IsAbandon()) toast(word('ExclusiveGem_27'));
        else if (gem.IsLock()) change('ExclusiveGem_26', unLock);
        else change('ExclusiveGem_28', Lock);
      },
    },
    {
      hint: word(gem.IsAbandon() ? 'gem_is_snack' : 'gem_can_be_snack'),
      button: gem.IsAbandon() ? '留下' : '当零食',
      go: () => {
        if (gem.IsLock()) toast(word('ExclusiveGem_27'));
        else if (gem.IsAbandon()) change('ExclusiveGem_29', unLock);
        else change('ExclusiveGem_30', Abandon);
      },
    },
  ];
}

export class BIZGemDetail_Normal_Comp extends GemDetail {
  /**
   * Gives no line at all while composing isn't open to the player.
   */
  private get making(): Line[] {
    if (!APP.Helper.ConditionHelper.IsFunctionOpen(FunctionType.GemCompose, true)) return [];
    const go = () => {
      this.Leave();
      APP.BIZ.Active('BIZGemCompose', this.gemId);
    };
    return [{ hint: word('gem_can_be_made'), button: '去做', go }];
  }

  protected override makeRecord(): WearPopUpRecord | null {
    const gem = gemById(this.gemId);
    if (!gem) return null;
    const other = gemById(this.otherId);
    const { cfg, level } = gem;
    // Passes on the type and present value alone, since these lines show no growth.
    const own = attributeLines(
      valuesOf(GemLevelDataConfig.Get(cfg.LevelQ, level)).map(({ type, now }) => ({ type, now })),
    );
    // If another gem sits in the slot, the comparison runs from that gem to this one, so the
    // changes are those of swapping this one in.
    return {
      title: '宝石',
      piece: gemPiece(gem),
      name: GetColoredName(gem.baseID),
      note: word(`gem_tile_${cfg.GemTile}`),
      lines: [
        ...own,
        ...entryLines(gem),
        ...(other
          ? [
              { head: '换上以后', note: `现在是${GetItemName(other.baseID)}` },
              ...attributeLines(compareAttributes(gemAttributes([other.worn]), gemAttributes([gem.worn]))),
            ]
          : []),
        ...lockLines(gem, () => this.Refresh()),
        ...this.making,
      ],
      actions: this.actions,
    };
  }
}

export class BIZGemDetail_Special_Comp extends GemDetail {
  protected override makeRecord(): WearPopUpRecord | null {
    const gem = featureById(this.gemId);
    if (!gem) return null;
    // Talents are worked out from the gems of the card that wears this one. An unworn gem has no
    // such card and gets an empty list.
    const gems = APP.DATA.CardBag.Get(gem.knightid)?.gems ?? [];
    return {
      title: '特性宝石',
      piece: featurePiece(gem),
      name: GetColoredName(gem.baseID),
      note: gem.knightid ? `四颗一共${levelSum(gems)}级` : word('gem_needs_four'),
      lines: talentLines(gem, gems),
      actions: this.actions,
    };
  }
}

registerController('BIZGemDetail_Normal_Comp', BIZGemDetail_Normal_Comp);
registerController('BIZGemDetail_Special_Comp', BIZGemDetail_Special_Comp);

declare module '../../../core/screens.ts' {
  interface Screens {
    BIZGemDetail_Normal_Comp: BIZGemDetail_Normal_Comp;
    BIZGemDetail_Special_Comp: BIZGemDetail_Special_Comp;
  }
}
