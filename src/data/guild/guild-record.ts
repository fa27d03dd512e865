/** Copies all fields that the message contains, including zeros. The others keep their values. */
export function copyFields(record: object, told: object): void {
  for (const [field, value] of Object.entries(told)) {
    if (value !== undefined && value !== null) Object.assign(record, { [field]: value });
  }
}

/** Base class of records that the server sends in parts. */
export abstract class GuildRecord<Told extends object> {
  static createVo<Told extends object, Vo extends GuildRecord<Told>>(this: new () => Vo, told: Told): Vo {
    const record = new this();
    record.refushData(told);
    return record;
  }

  refushData(told: Told): void {
    copyFields(this, told);
  }
}
