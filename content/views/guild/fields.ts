import { editBox, label, type ViewNode } from '../kit/index.ts';

/** Width of the content in the guild's pop-ups. */
export const FIELD = 600;
/** Longest declaration or announcement. */
const LETTERS = 40;

export const caption = (name: string, text: string, y: number): ViewNode =>
  label(name, text, { look: 'heading', fontSize: 28, horizontalAlign: 'left', x: -FIELD / 2, y });

export const lines = (name: string, y: number): ViewNode =>
  editBox(name, '输入(长度40字)', { width: FIELD, height: 96, kind: 'lines', maxLength: LETTERS, x: 0, y });
