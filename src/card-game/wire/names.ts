// Long lists of names are written as one text, and TypeScript still checks each name.

/** The names in a text, separated by spaces and line breaks. */
export type Names<
  Text extends string,
  Found extends string = never,
> = Text extends `${infer First} ${infer Rest}` ? Names<Rest, Found | Name<First>> : Found | Name<Text>;
type Name<T extends string> = T extends '' ? never : T extends `${infer Before}\n` ? Name<Before> : T;

export const namesOf = <Text extends string>(text: Text): Names<Text>[] =>
  (text.match(/[\w$]+/g) ?? []) as Names<Text>[];
