import type { KvPair, Mail, Plain } from '../../codec/index.ts';
import type { RowOf } from '../../config/tables/index.ts';
import { plainText } from '../../engine/text/markup.ts';
import { textOf } from '../../ui/toolbox/texts.ts';
import { AwardVo } from '../account/award-vo.ts';
import { fillPlaceholders } from './placeholders.ts';

type Pairs = Plain<KvPair>[];

/** A mail: a row of the mail table with values for its placeholders. */
export class EmailVo {
  readonly id: number;
  /** In seconds since 1970. */
  readonly time: number;
  /** The mail was read and its goods were claimed. */
  readonly is_deal: boolean;
  readonly awards: AwardVo[];

  constructor(
    private readonly wire: Plain<Mail>,
    private readonly row: RowOf<'TableEmail'>,
  ) {
    this.id = wire.id ?? 0;
    this.time = wire.time ?? 0;
    this.is_deal = wire.is_deal ?? false;
    this.awards = AwardVo.getItemDataByNetDatas(wire.awards);
  }

  getModuleEmail(): RowOf<'TableEmail'> {
    return this.row;
  }

  getTitle(): string {
    return this.filled(this.row.title, this.wire.title);
  }

  getContents(): string {
    return this.filled(this.row.text, this.wire.contents);
  }

  getName(): string {
    return this.filled(this.row.sender, this.wire.name);
  }

  /** Markup is escaped in mails from players. The game's own mails may contain some. */
  private filled(textId: string, pairs: Pairs = []): string {
    const isFromPlayer = Boolean(this.wire.sender_id);
    const words = isFromPlayer
      ? pairs.map(({ key, value = '' }) => ({ key, value: plainText(value) }))
      : pairs;
    return fillPlaceholders(textOf(textId), words);
  }

  // Not called in this client

  get type(): number {
    return this.row.type;
  }
}
