/*
 * Refines a piece of equipment in two separate ways: items from the bag raise its level, and coins
 * unlock the passive that a level makes available. `makeRecord` works everything out again from
 * the piece at each redraw. Both requests end in `done`, which redraws the pop-up and then tells
 * the screen that opened it.
 */
import { type CardPiece, refiningItemsHeld } from '../../data/worn/equipment.ts';
import { itemsToRefine, nextRefineTalent, refineNeed } from '../../rules/refining.ts';
import { RefinementConfig, RefineUpConfig } from '../../tables/goods.ts';
import {
  type Action,
  APP,
  askWithRetry,
  C2S,
  canPay,
  FastGet,
  GetColoredName,
  GetHaveColorStr,
  ItemIDEnum,
  passiveText,
  registerController,
  toast,
  word,
} from '../../toolbox/index.ts';
import { attributeLines, costPiece, type Line, pieceLines, valuesOf } from '../look/lines.ts';
import { WearPopUp, type WearPopUpRecord } from '../look/wear-pop-ups.ts';

/** Passives that refining has unlocked for a piece, and those still to come. */
export function refineTalents({ cfg, refineawake }: CardPiece): Line[] {
  // The table is keyed by the part of the body, so all pieces for one part share their passives.
  // Rows without a passive are dropped, and an unknown part gives no lines.
  const rows = Object.values(RefineUpConfig.data?.[cfg.Part] ?? {}).filter((row) => row.PassiveType);
  return rows.map((row) => {
    // Depends on the passives already learned, not on the refining level. With `refineawake` at 2,
    // the rows of order 1 and 2 are reached, while order 3 still shows its level even if the piece
    // has got that far.
    const isReached = row.Order <= refineawake;
    const text = passiveText(row);
    return { effect: isReached ? GetHaveColorStr(text) : `${row.RefLvl}级　${text}`, isReached };
  });
}

/**
 * Refines a piece of equipment with items from the bag. Some levels unlock a passive. Costs:
 * `content/card-game/tables/gear.ts`. There is no daily limit.
 */
export class BIZEquipRefine extends WearPopUp {
  private piece!: CardPiece;
  private changed!: () => void;

  override OnOpen(piece: CardPiece, changed: () => void): void {
    Object.assign(this, { piece, changed });
  }

  protected override makeRecord(): WearPopUpRecord {
    const { piece } = this;
    const { part, level, exp } = piece.refined;
    // No need means that the last level is reached: the bar is full and the button for refining is
    // missing. With 30 of 120 the bar stands at 0.25.
    const need = refineNeed({ part, level });
    // Either row may be absent, `now` before the first refining and `next` at the last level, so
    // both are checked below.
    const [now, next] = [level, level + 1].map((at) => RefinementConfig.Get(part, at));
    // Before the first refining, the present values are 0
    const growth = next
      ? valuesOf(next).map((each, i) => ({ ...each, now: now?.PropValues[i] ?? 0, next: next.PropValues[i] }))
      : valuesOf(now);
    const costs = itemsToRefine(piece.refined, refiningItemsHeld());
    return {
      title: '精炼',
      piece: { item: piece.id, level: `精${level}` },
      name: GetColoredName(piece.id),
      note: word('refine_hint'),
      lines: [
        { progress: need ? exp / need : 1, label: need ? `${exp}/${need}` : word('MAX') },
        ...attributeLines(growth),
        ...refineTalents(piece),
        ...pieceLines(costs.map(({ id, num }) => costPiece(id, num))),
      ],
      actions: [
        this.learnAction(),
        ...(need ? [{ text: '精炼一次', tone: 'gold' as const, go: () => this.refine() }] : []),
      ],
    };
  }

  /**
   * The button has three states. With no passive left it has neither price nor handler; with one
   * whose level isn't reached it shows the price but can't be tapped; otherwise a tap learns it.
   */
  private learnAction(): Action {
    const { piece } = this;
    const talent = nextRefineTalent(piece.refined);
    const isReady = talent && piece.refinelevel >= talent.RefLvl;
    const costs = [[ItemIDEnum.Coin, talent?.Gold ?? 0]] as const;
    const learn = () => {
      // The coins are checked at the tap, not when the button is drawn, so a button that can be
      // tapped may still send nothing.
      if (canPay(costs)) askWithRetry(C2S('cultivate.EquipmentRefineAwakeUp'), this.where, this.done);
    };
    return {
      text: word(talent ? 'refine_learn' : 'refine_learned'),
      tone: 'blue',
      ...(talent && { price: { value: ItemIDEnum.Coin, size: talent.Gold } }),
      ...(isReady && { go: learn }),
    };
  }

  /**
   * The server is told the team position and the part, not the id of the piece. As a getter, it
   * finds the position anew for each request.
   */
  private get where() {
    return { teampos: APP.Helper.BagHelper.GetEquipmentTeamPos(this.piece), part: this.piece.cfg.Part };
  }

  /**
   * An arrow function in a field, because it is handed over as a bare callback and would lose
   * `this` as a method.
   */
  private readonly done = (): void => {
    this.Refresh();
    this.changed();
  };

  private refine(): void {
    // Worked out again at the tap, since every refining uses up items. An empty result means that
    // the bag has nothing to spend, and the player is led to a source instead.
    const items = itemsToRefine(this.piece.refined, refiningItemsHeld());
    if (items.length) {
      askWithRetry(C2S('cultivate.EquipmentRefineLevelUp'), { ...this.where, items }, this.done);
      return;
    }
    toast(word('cost_not_enough'));
    FastGet(refiningItemsHeld()[0]?.id ?? 0);
  }
}

registerController('BIZEquipRefine', BIZEquipRefine);

declare module '../../../core/screens.ts' {
  interface Screens {
    BIZEquipRefine: BIZEquipRefine;
  }
}
