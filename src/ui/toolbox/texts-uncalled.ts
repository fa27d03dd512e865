import { GetRichText } from './texts.ts';

/** Rich text with a colour, an outline or both. */
export function GetRichTextContent(text: string, color?: string | null, outline?: string | null): string {
  const colored = color ? GetRichText(text, color) : text;
  return outline ? `<outline color=${outline} width=2>${colored}</outline>` : colored;
}
