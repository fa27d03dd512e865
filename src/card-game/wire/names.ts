// Long lists of names are written as one text, and TypeScript still checks each name.

/** The names in a text, separated by spaces and line breaks. */
export type Names<
  Text extends string,
  Found extends string = never,
> = Text extends `${infer First} ${infer Rest}` ? Names<Rest, Found | Name<First>> : Found | Name<Text>;
type Name<T extends string> = T extends '' ? never : T extends `${infer Before}\n` ? Name<Before> : T;

/** Functions that exist under these names, but have no effect: `Object.assign(Team.prototype, ignored('Sort Shuffle'))`. */
export const ignored = <Text extends string>(
  names: Text,
): Record<Names<Text>, (...args: readonly unknown[]) => void> =>
  Object.fromEntries(namesOf(names).map((name) => [name, () => {}])) as never;

export const namesOf = <Text extends string>(text: Text): Names<Text>[] =>
  (text.match(/[\w$]+/g) ?? []) as Names<Text>[];
