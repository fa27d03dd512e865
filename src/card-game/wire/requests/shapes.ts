/**
 * What a value of a request is: `text` is what players write, `data` a longer text that the client itself has made. A
 * list has one shape for all that it holds, and a "?" behind a field's name makes it optional:
 *
 *     { id: 'number', items: [{ id: 'number', num: 'number' }], 'content?': 'text' }
 */
export type Shape = 'number' | 'flag' | 'text' | 'data' | readonly [Shape] | Fields;
export interface Fields {
  readonly [name: string]: Shape;
}

/** The value that a shape describes. */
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
/** An item and how many of it. */
export const ITEM = { id: 'number', num: 'number' } as const;
