/**
 * The type of a request's field. `text` is text typed by players, `data` a longer text that the client makes. A list
 * has one type for all its entries. A "?" after a field's name makes it optional:
 *
 *     { id: 'number', items: [{ id: 'number', num: 'number' }], 'content?': 'text' }
 */
export type Shape = 'number' | 'flag' | 'text' | 'data' | readonly [Shape] | Fields;
export interface Fields {
  readonly [name: string]: Shape;
}

/** The TypeScript type of a shape. */
export type Shaped<S> = S extends 'number'
  ? number
  : S extends 'flag'
    ? boolean
    : S extends 'text' | 'data'
      ? string
      : S extends readonly [infer One]
        ? Shaped<One>[]
        : { -readonly [Name in keyof S as Name extends `${string}?` ? never : Name]: Shaped<S[Name]> } & {
            -readonly [Name in keyof S as Name extends `${infer Bare}?` ? Bare : never]?: Shaped<S[Name]>;
          };

export const PAIR = { key: 'number', value: 'number' } as const;
/** An item and its amount. */
export const ITEM = { id: 'number', num: 'number' } as const;
