import { GetRichText } from './texts.ts';

/** Rich text with a colour, an outline or both. */
export function GetRichTextContent(text: string, color?: string | null, outline?: string | null): string {
  const colored = color ? GetRichText(text, color) : text;
  return outline ? `<outline color=${outline} width=2>${colored}</outline>` : colored;
}

const NUMBER = /-?\d+(\.\d+)?/g;

/** The numbers in a text, and the text with "%s" in their places. */
export const RegexFunc = (text: string): [numbers: number[], pattern: string] => [
  (text.match(NUMBER) ?? []).map(Number),
  text.replace(NUMBER, '%s'),
];
