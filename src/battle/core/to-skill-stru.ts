import { MyTS } from './my-ts.ts';

/** One change to a column of `skillTable`, for this battle only. */
export class ToSkillStru {
  /** The card that makes the change; 0 for a change by the server. */
  id = 0;
  /** A skill's id, or a mark that stands for several skills (`card-effects.ts`). */
  skillUpMark = 0;
  /** The column to change. */
  skillTableAttri = '';
  value = 0;
  /**
   * 1 unlocks the skill, 2 raises the column by thousandths (`damage` through `damageUp`), 3 adds to the column, 4
   * sets it.
   */
  handle = 0;

  /** Parses a table's text "mark_column_value_handle". */
  init(id: number, text: string): void {
    const parts = text.split('_');
    if (parts.length !== 4) MyTS.error(`${text}进行_分割后，数组长度异常。`);
    const [mark, column = '', value, handle] = parts;
    this.id = id;
    this.skillUpMark = Number(mark);
    this.skillTableAttri = column;
    this.value = Number(value);
    this.handle = Number(handle);
  }
}
