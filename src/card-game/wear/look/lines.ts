import type { Attributes } from '../../rules/card.ts';
import {
  type Action,
  APP,
  AttrUnit,
  at,
  Button,
  copies,
  ImageChange,
  Label,
  madeOf,
  Node,
  onClick,
  PriceButton,
  ProgressBar,
  RichText,
  ShowItemDetails,
  shortCount,
} from '../../toolbox/index.ts';
import { type Piece, PieceCell } from './piece.ts';

export interface Attribute {
  type: number;
  now: number | '?';
  /** The value after the next level, or with the compared thing. */
  next?: number;
}

/** A line of a description. Its fields decide how it looks. */
export type Line =
  | { head: string; note?: string }
  | { text: string }
  | { attributes: readonly Attribute[] }
  | { progress: number; label: string }
  /** A passive, as rich text with a star that is lit if it is active. */
  | { effect: string; isReached: boolean }
  | { hint: string; button: string; isOpen?: boolean; go(): void }
  | { pieces: readonly Piece[] }
  /** A place for something to wear, with its present content and up to two buttons. The name is rich text. */
  | { place: Piece; name: string; about: string; actions: readonly Action[] };

const PARTS = {
  head: Node,
  headText: Label,
  headNote: Label,
  text: at('text', Label),
  pair: Node,
  attr: [AttrUnit],
  growth: Node,
  progress: ProgressBar,
  progressText: at('growth/progress/text', Label),
  told: Node,
  sign: ImageChange,
  toldText: RichText,
  way: Node,
  wayText: Label,
  btnWay: Button,
  btnWayText: at('way/btnWay/label', Label),
  pieces: Node,
  piece: [PieceCell],
  place: Node,
  worn: PieceCell,
  wornName: RichText,
  wornText: Label,
  deed: [PriceButton],
} as const;

export class Lines extends madeOf({ lines: at('', copies(PARTS)) }) {
  Show(lines: readonly Line[]): void {
    this.ui.lines.show(lines, (row, line) => {
      const parts = {
        head: row.head,
        text: row.text.node,
        attributes: row.pair,
        progress: row.growth,
        effect: row.told,
        hint: row.way,
        pieces: row.pieces,
        place: row.place,
      };
      for (const [kind, node] of Object.entries(parts)) node.active = kind in line;
      if ('head' in line) {
        row.headText.text = line.head;
        row.headNote.text = line.note ?? '';
      } else if ('text' in line) row.text.text = line.text;
      else if ('attributes' in line) {
        for (const [i, unit] of row.attr.entries()) {
          const attribute = line.attributes[i];
          unit.node.active = attribute !== undefined;
          if (!attribute) continue;
          const { type, now, next } = attribute;
          if (next === undefined || now === '?') unit.SetAttr(type, now);
          else unit.SetGrowth(type, now, next);
        }
      } else if ('progress' in line) {
        row.progress.progress = line.progress;
        row.progressText.text = line.label;
      } else if ('effect' in line) {
        row.sign.ShowImage(Number(line.isReached));
        row.toldText.text = line.effect;
      } else if ('hint' in line) {
        row.wayText.text = line.hint;
        row.btnWayText.text = line.button;
        row.btnWay.node.opacity = (line.isOpen ?? true) ? 255 : 120;
        onClick(row.btnWay, () => line.go());
      } else if ('pieces' in line) {
        for (const [i, cell] of row.piece.entries()) {
          const piece = line.pieces[i];
          const go = piece?.item ? () => ShowItemDetails(piece.item) : undefined;
          cell.Show(piece && { go, ...piece });
        }
      } else {
        row.worn.Show(line.place);
        row.wornName.text = line.name;
        row.wornText.text = line.about;
        for (const [i, button] of row.deed.entries()) {
          // A single action uses the last button, which is the wide one
          const action = line.actions.at(i - row.deed.length);
          button.node.active = action !== undefined;
          if (action) button.Show(action);
        }
      }
    });
  }
}

/** Lines with two attributes each. */
export function attributeLines(attributes: readonly Attribute[]): Line[] {
  return attributes.flatMap((_, i) => (i % 2 ? [] : [{ attributes: attributes.slice(i, i + 2) }]));
}

export function pieceLines(pieces: readonly Piece[]): Line[] {
  return pieces.flatMap((_, i) => (i % 5 ? [] : [{ pieces: pieces.slice(i, i + 5) }]));
}

interface AttributeRow {
  PropTypes: readonly number[];
  PropValues: readonly number[];
}

/** The attributes of a row, with those of the row for the next level. */
export const valuesOf = (now?: AttributeRow | null, next?: AttributeRow | null): Attribute[] =>
  now?.PropTypes.map((type, i) => ({ type, now: now.PropValues[i] ?? 0, next: next?.PropValues[i] })) ?? [];

/** Compares the attributes of two things. */
export function compareAttributes(now: Attributes, next?: Attributes): Attribute[] {
  return Object.keys(now).flatMap((key) => {
    const type = Number(key);
    const [value, then] = [now[type] ?? 0, next?.[type]];
    return value || then ? [{ type, now: value, next: next && (then ?? 0) }] : [];
  });
}

/** An item of a price, with the numbers held and needed. A tap shows its sources. */
export const costPiece = (item: number, needed: number, held = APP.DATA.ItemBag.GetCount(item)): Piece => ({
  item,
  isGrey: held < needed,
  note: `${shortCount(held)}/${shortCount(needed)}`,
  go: () => ShowItemDetails(item, true, needed),
});
