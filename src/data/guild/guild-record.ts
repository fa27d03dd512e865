/** Copies all fields that the message contains, including zeros. The others keep their values. */
export function copyFields(record: object, wire: object): void {
  for (const [field, value] of Object.entries(wire)) {
    if (value !== undefined && value !== null) Object.assign(record, { [field]: value });
  }
}

/** Base class of records that the server sends in parts. */
export abstract class GuildRecord<Wire extends object> {
  static createVo<Wire extends object, Vo extends GuildRecord<Wire>>(this: new () => Vo, wire: Wire): Vo {
    const record = new this();
    record.refushData(wire);
    return record;
  }

  refushData(wire: Wire): void {
    copyFields(this, wire);
  }
}
