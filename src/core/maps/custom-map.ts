export type MapKey = string | number | object;

const ids = new WeakMap<object, string>();
let lastId = 0;

function idOf(object: object): string {
  let id = ids.get(object);
  if (!id) {
    id = `object#${++lastId}`;
    ids.set(object, id);
  }
  return id;
}

function textOf(key: MapKey, scope?: object): string {
  if (key === undefined || key === null) throw new Error('uid生成失败');
  if (typeof key !== 'object' && typeof key !== 'function') return String(key);
  return scope ? `${idOf(scope)}_${idOf(key)}` : idOf(key);
}

/**
 * A map in which 5 and "5" are the same key. It iterates like an object: integer keys ascending, then others in
 * insertion order.
 */
export class CustomMap<V> {
  private _record: Record<string, V> = Object.create(null);
  private _length = 0;

  /** Returns whether the value was stored. An existing value is only replaced if `replace` is set. */
  add(key: MapKey, value: V, scope?: object, replace = false): boolean {
    const text = textOf(key, scope);
    const stored = this._record[text] ?? null;
    if (stored === null) this._length++;
    else if (!replace) return false;
    else if (stored === value) return true;
    else if (stored instanceof CustomMap) stored.clear();
    this._record[text] = value;
    return true;
  }

  /** Replaces an existing value; does nothing for a missing key. */
  update(key: MapKey, value: V, scope?: object): void {
    const text = textOf(key, scope);
    if ((this._record[text] ?? null) !== null) this._record[text] = value;
  }

  get(key: MapKey, scope?: object): V | undefined {
    return this._record[textOf(key, scope)];
  }

  del(key: MapKey, scope?: object): V | undefined {
    const text = textOf(key, scope);
    const value = this._record[text];
    delete this._record[text];
    if ((value ?? null) !== null) this._length--;
    return value;
  }

  clear(): void {
    const values = Object.values(this._record);
    this._record = Object.create(null);
    this._length = 0;
    for (const value of values) if (value instanceof CustomMap) value.clear();
  }

  // Not called in this client

  get length(): number {
    return this._length;
  }

  gc(): void {
    this.clear();
  }

  /** Stops when the callback returns a falsy value. */
  forEach(callback: (value: V) => unknown, receiver?: unknown): void {
    for (const text in this._record) {
      if (!callback.call(receiver, this._record[text]!)) return;
    }
  }

  /** Like `forEach`, with the keys. */
  for(callback: (key: string) => unknown, receiver?: unknown): void {
    for (const text in this._record) {
      if (!callback.call(receiver, text)) return;
    }
  }

  isInKey(key: string | number): boolean {
    return key in this._record;
  }
}

export { CustomMap as Dictionary };
