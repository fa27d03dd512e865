// Long lists of names stand in one text, and yet each name is a type.

/** The names in a text, between spaces and new lines. */
export type Names<
  Text extends string,
  Found extends string = never,
> = Text extends `${infer First} ${infer Rest}` ? Names<Rest, Found | Name<First>> : Found | Name<Text>;
type Name<T extends string> = T extends '' ? never : T extends `${infer Before}\n` ? Before : T;

export const namesOf = <Text extends string>(text: Text): Names<Text>[] =>
  (text.match(/\w+/g) ?? []) as Names<Text>[];
