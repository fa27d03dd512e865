/*
 * Shows a card's gems next to those that fit the selected slot, and puts a chosen gem on. Two
 * fields hold the selection: `isFeature`, for the feature gem, and `selectPos`, for the ordinary
 * slot. `makeRecord` draws from them, a press on a slot changes them and refreshes, and `offer`
 * sends the change for the slot they name. Composing, resolving and saved sets are left to other
 * screens.
 */
import { gemRequests } from '../../data/worn/gem-requests.ts';
import { FEATURE_SLOT } from '../../data/worn/gem-slots.ts';
import { FunctionType } from '../../tables/enums/functions.ts';
import { APP, confirm, faceOf, registerController, toast, word } from '../../toolbox/index.ts';
import type { WearScreenRecord } from '../look/wear-screen.ts';
import {
  cardGemLines,
  featureById,
  gemById,
  growAction,
  openGem,
  slotPieces,
  wornActions,
} from './card-gems.ts';
import { GemScreen } from './gem-screen.ts';

const RESOLVE_GEMS = 10;

/**
 * The gems of a card, and all others that fit in the selected slot. Changing gems is free. What opens a slot:
 * `slotOpening` in `src/card-game/rules/gems.ts`.
 */
export class BIZGemChange extends GemScreen {
  private cardID = 0;
  /** The selected slot, from 1. It stays while the feature gem is selected. */
  private selectPos = 1;

  /** Without `cardId`, the screen keeps its card. */
  override OnOpen(isFeature = false, pos = 1, cardId?: number, _opener?: unknown): void {
    this.isFeature = isFeature;
    this.selectPos = pos || 1;
    // Takes the given card, else the one shown before, else the first in the bag. An empty bag
    // gives 0, for which `makeRecord` finds no card and returns null.
    this.cardID = cardId ?? (this.cardID || (APP.DATA.CardBag.Array[0]?.id ?? 0));
  }

  /**
   * The slot number as the request expects it: ordinary slots count from 1, and the feature gem
   * has a number of its own.
   */
  private get slot(): number {
    return this.isFeature ? FEATURE_SLOT : this.selectPos;
  }

  protected override makeRecord(): WearScreenRecord | null {
    const card = APP.DATA.CardBag.Get(this.cardID);
    if (!card) return null;
    const refresh = () => this.Refresh();
    const slots = slotPieces(
      card.gems,
      card.gemfeature,
      (slot, gemId) => {
        this.isFeature = slot === FEATURE_SLOT;
        // A slot number of 0 doesn't overwrite `selectPos`, which has to stay a valid position
        // from 1.
        if (slot) this.selectPos = slot;
        this.Refresh();
        // The selection is updated first; details open only when the slot holds a gem.
        if (gemId) openGem(gemId, this.isFeature, wornActions(card.id, slot, gemId, null, refresh));
      },
      card,
    );
    // The feature gem is the last entry of `slots`. Ordinary slots are shifted by one, so slot 3
    // is index 2.
    const chosen = this.isFeature ? slots.length - 1 : this.selectPos - 1;
    const { ConditionHelper } = APP.Helper;
    return {
      title: this.isFeature ? '特性宝石' : '宝石',
      line: '挑一颗嵌上，别挑花了眼',
      card,
      hero: { picture: faceOf(card.id), name: card.cfg.name },
      slots: slots.map((slot, i) => ({ ...slot, isChosen: i === chosen })),
      tabs: this.tabs(),
      lines: cardGemLines(card),
      pieces: this.choices(
        ({ knightid }) => knightid === card.id,
        1,
        (gemId) => this.offer(gemId),
      ),
      nothing: word('no_gems_here'),
      actions: [
        { text: '分解', tone: 'coral', go: () => APP.BIZ.Active('BIZResolve', RESOLVE_GEMS) },
        ...(ConditionHelper.IsFunctionOpen(FunctionType.GemCompose, true)
          ? [
              {
                text: '合成',
                tone: 'teal' as const,
                // Hands over the gem in the selected slot as a starting point, or 0 when the
                // feature gem is selected.
                go: () => APP.BIZ.Active('BIZGemCompose', this.isFeature ? 0 : card.gems[this.selectPos - 1]),
              },
            ]
          : []),
        { text: '方案', tone: 'blue', go: () => APP.BIZ.Active('BIZGemProgramme', card.id) },
      ],
      help: () => toast(word('ExclusiveGem_25'), 3),
    };
  }

  /**
   * Opens the details of a gem from the list, with the one now in the slot passed along. Growing
   * is offered for ordinary gems only.
   */
  private offer(gemId: number): void {
    const { isFeature, slot, cardID } = this;
    const card = APP.DATA.CardBag.Get(cardID)!;
    const now = isFeature ? card.gemfeature : (card.gems[slot - 1] ?? 0);
    const put = () => gemRequests.GemOnKnight(cardID, slot, gemId, () => this.Refresh());
    // Compares with `false` on purpose: an ID that leads to no gem gives `undefined` and isn't
    // taken for a worn one.
    const isWorn = (isFeature ? featureById(gemId) : gemById(gemId))?.isFree === false;
    openGem(
      gemId,
      isFeature,
      [
        ...(isFeature ? [] : [growAction(gemId)]),
        {
          text: now ? '换上' : '嵌上',
          tone: 'gold',
          // A gem that is in use is put on only after a question, as its present wearer would lose
          // it; a free one goes on at once.
          go: () => (isWorn ? confirm(word('equiped_tips'), put) : put()),
        },
      ],
      now,
    );
  }
}

registerController('BIZGemChange', BIZGemChange);

declare module '../../../core/screens.ts' {
  interface Screens {
    BIZGemChange: BIZGemChange;
  }
}
