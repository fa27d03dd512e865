// Functions that browsers from before 2023 lack. The engine imports this file first.
export {};

/**
 * Replacements for array methods that leave the original unchanged, and for searches from the end.
 * The former work on a spread copy, since `sort`, `reverse` and `splice` change their array.
 */
const arrayMethods = {
  toSorted<T>(this: T[], compare?: (a: T, b: T) => number): T[] {
    // Without `compare`, values sort as text: 3, 1, 2, 10 becomes 1, 10, 2, 3.
    return [...this].sort(compare);
  },
  toReversed<T>(this: T[]): T[] {
    return [...this].reverse();
  },
  toSpliced<T>(this: T[], ...change: [start: number, deleted: number, ...added: T[]]): T[] {
    const copy = [...this];
    copy.splice(...change);
    return copy;
  },
  with<T>(this: T[], index: number, value: T): T[] {
    // A negative index counts from the end: -1 in an array of four writes to index 3.
    return Object.assign([...this], { [index < 0 ? this.length + index : index]: value });
  },
  findLast<T>(this: T[], isIt: (value: T, index: number, all: T[]) => boolean): T | undefined {
    // Without a match the index is -1, and reading that property gives undefined.
    return this[this.findLastIndex(isIt)];
  },
  findLastIndex<T>(this: T[], isIt: (value: T, index: number, all: T[]) => boolean): number {
    for (let i = this.length - 1; i >= 0; i--) if (isIt(this[i]!, i, this)) return i;
    return -1;
  },
};

for (const [name, value] of Object.entries(arrayMethods)) {
  // Not enumerable, like all methods of arrays: `for … in` must not list them.
  if (!(name in Array.prototype))
    Object.defineProperty(Array.prototype, name, { value, writable: true, configurable: true });
}

// Keeps a native `timeout`. The replacement aborts with a `TimeoutError`, as the native one does,
// so callers can tell a timeout from an ordinary abort.
AbortSignal.timeout ??= (milliseconds) => {
  const controller = new AbortController();
  setTimeout(() => controller.abort(new DOMException('timed out', 'TimeoutError')), milliseconds);
  return controller.signal;
};
