import { type Award, type Plain, plain } from '../../codec/index.ts';
import { APP } from '../../core/app.ts';

type WireAward = Award | Plain<Award>;

/** A reward as screens list it, made from a message or a table. */
export class AwardVo {
  /** The server's number of an equipment or another item that exists only once. */
  uid = 0;
  /** Expiry time in seconds since 1970; 0 if it never expires. */
  endTime = 0;

  private constructor(
    readonly type: number,
    readonly id: number,
    public count: number,
    readonly level: number | undefined,
    readonly rate: number,
    readonly flag: number | undefined,
  ) {}

  static creatVo(type: number, id: number, count = 0, level = 0, rate = 1, flag?: number): AwardVo {
    return new AwardVo(type, id, count, level > 0 ? level : undefined, rate, flag);
  }

  static getItemDataByNetDatas(awards: readonly WireAward[] = []): AwardVo[] {
    return awards.map(AwardVo.getItemDataByNetData);
  }

  static getItemDataByNetData(award: WireAward): AwardVo {
    const { type = 0, value = 0, size, rate, flag, id = 0, endTime = 0 } = plain(award) as Plain<Award>;
    return Object.assign(AwardVo.creatVo(type, value, size, 0, rate, flag), { uid: id, endTime });
  }

  // Not called in this client

  static getItemData(
    rewards: readonly { rewardType: number; itemId: number; itemCount: number }[],
  ): AwardVo[] {
    return rewards.map(({ rewardType, itemId, itemCount }) => AwardVo.creatVo(rewardType, itemId, itemCount));
  }

  /** Parses texts like "1_999999_100": type, item, count. */
  static getItemDataByStr(texts: readonly string[]): AwardVo[] {
    return texts.map((text) => {
      const [type = 0, id = 0, count] = text.split('_').map((part) => Number.parseInt(part, 10));
      return AwardVo.creatVo(type, id, count);
    });
  }

  getMyBagNum(): number {
    return APP.DATA.ItemBag.GetCount(this.id);
  }
}
