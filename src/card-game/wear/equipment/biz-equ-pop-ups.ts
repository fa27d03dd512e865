/*
 * Shows three read-only pop-ups about equipment: the sum of what a card wears, the result of
 * turning a piece into its next form, and the bonuses of a suit. Each stores what `OnOpen`
 * receives and works out its record from the tables when drawn. They send no requests and change
 * no game data.
 */
import type { CardPiece } from '../../data/worn/equipment.ts';
import { attributesOf } from '../../rules/attributes.ts';
import { EquipmentConfig, EquipmentLevelDataConfig } from '../../tables/goods.ts';
import { APP, GetColoredName, GetItemName, registerController, word } from '../../toolbox/index.ts';
import { attributeLines, compareAttributes, pieceLines, valuesOf } from '../look/lines.ts';
import { WearPopUp, type WearPopUpRecord } from '../look/wear-pop-ups.ts';
import { suitLines } from './suit-lines.ts';

/**
 * At most this many attributes of the sum are shown, the first ones in the order that
 * `compareAttributes` returns.
 */
const SUMS = 3;

/** The sum of attributes of all equipment that a card wears. */
export class BIZEquDetailInfo extends WearPopUp {
  private pieces: readonly CardPiece[] = [];

  override OnOpen(pieces: readonly CardPiece[]): void {
    this.pieces = pieces;
  }

  protected override makeRecord(): WearPopUpRecord {
    const { pieces } = this;
    // Each piece contributes the row for its own level, so two pieces with the same table entry
    // can add different amounts.
    const sum = attributesOf(
      ...pieces.map(({ cfg, level }) => EquipmentLevelDataConfig.Get(cfg.LevelQ, level)),
    );
    // The 0 covers an empty list, for which `Math.max` alone would give -Infinity. Levels 12, 30
    // and 7 give 30.
    const most = Math.max(0, ...pieces.map(({ level }) => level));
    return {
      title: '穿在身上的',
      piece: { item: pieces[0]?.id ?? 0 },
      name: word('equipment_count', pieces.length),
      note: word('equipment_highest', most),
      lines: [
        ...attributeLines(compareAttributes(sum).slice(0, SUMS)),
        ...pieceLines(pieces.map(({ id, level }) => ({ item: id, level: `Lv.${level}` }))),
      ],
    };
  }
}

/** Shown when a piece of equipment was turned into the next better one. */
export class BIZEquRefitSuccess extends WearPopUp {
  private id = 0;

  override OnOpen(newId: number): void {
    this.id = newId;
  }

  protected override makeRecord(): WearPopUpRecord {
    const { id } = this;
    const row = EquipmentConfig.Get(id);
    // A row names only its successor, so the former piece is found by searching for the row that
    // leads to this id. Without one, the note is empty and the new values stand alone.
    const before = EquipmentConfig.rows().find(({ AfterReform }) => AfterReform === id);
    // Compares the old piece at its highest level with the new one at level 1, whatever level the
    // player's own piece had.
    const now = before && EquipmentLevelDataConfig.Get(before.LevelQ, before.MaxLevel);
    const next = row && EquipmentLevelDataConfig.Get(row.LevelQ, 1);
    return {
      title: '焕然一新',
      piece: { item: id, level: 'Lv.1' },
      name: GetColoredName(id),
      note: before ? word('was_before', GetItemName(before.ID)) : '',
      lines: attributeLines(now ? valuesOf(now, next) : valuesOf(next)),
      actions: [this.leaveTo('穿上', () => {}, 'gold')],
    };
  }
}

/** The pieces of a suit, and the bonuses for two, three and four of them. */
export class BIZEquSuitInfo extends WearPopUp {
  private piece!: CardPiece;

  override OnOpen(piece: CardPiece): void {
    this.piece = piece;
  }

  protected override makeRecord(): WearPopUpRecord {
    // A piece that nobody wears has no `ownerId`. If no card is found for the 0, `worn` is empty
    // and the suit counts no pieces.
    const { cfg, id, ownerId = 0 } = this.piece;
    // A piece without a further form has no row here, and the second block is left out. Otherwise
    // both blocks are judged by the same worn pieces.
    const next = EquipmentConfig.Get(cfg.AfterReform);
    const worn = Object.values(APP.DATA.CardBag.Get(ownerId)?.equipments ?? {});
    return {
      title: '套装',
      piece: { item: id, wearer: ownerId },
      name: GetColoredName(id),
      note: word('suit_hint'),
      lines: [...suitLines(cfg, '现在这套', worn), ...(next ? suitLines(next, '翻新以后', worn) : [])],
    };
  }
}

// These names must match the keys in `Screens` below, which lets the compiler check calls that
// open the pop-ups.
registerController('BIZEquDetailInfo', BIZEquDetailInfo);
registerController('BIZEquRefitSuccess', BIZEquRefitSuccess);
registerController('BIZEquSuitInfo', BIZEquSuitInfo);

declare module '../../../core/screens.ts' {
  interface Screens {
    BIZEquDetailInfo: BIZEquDetailInfo;
    BIZEquRefitSuccess: BIZEquRefitSuccess;
    BIZEquSuitInfo: BIZEquSuitInfo;
  }
}
