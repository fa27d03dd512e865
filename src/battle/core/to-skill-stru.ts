import { MyTS } from './my-ts.ts';

/** One change of the skill rows that the battle works with. */
export class ToSkillStru {
  /** Of the card that brings the change; 0 for one that comes from the server. */
  id = 0;
  /** A skill's id, or a mark that stands for several. */
  skillUpMark = 0;
  /** The column. */
  skillTableAttri = '';
  value = 0;
  /** 2 adds to the column's companion with "Up" at its end, 3 adds to the column, 4 sets it. */
  handle = 0;

  /** From a table's text: "mark_column_value_handle". */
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
