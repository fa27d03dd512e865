import type { Plain, S2C_GetTeamBuyInfo, TeamBuyCutRd } from '../../codec/index.ts';
import { copyFields, GuildRecord } from './guild-record.ts';

/** A member who has bargained. */
export class GuildBuyRecordVo extends GuildRecord<Plain<TeamBuyCutRd>> {
  uid = 0;
  name = '';
  price = 0;
  /** 1 if the member has also bought. */
  state = 0;
}

/** The guild's group purchase of the day: each member who bargains lowers the price for all. */
export class GuildBuyInfoVo extends GuildRecord<Plain<S2C_GetTeamBuyInfo>> {
  /** Id in `TableGangTuanGouGoods`, or 0. */
  itemId = 0;
  /** The price after all bargains. */
  price = 0;
  num = 0;
  rstTm = 0;
  private readonly byMember = new Map<number, GuildBuyRecordVo>();

  override refushData({ teamBuy = {}, rd = [] }: Plain<S2C_GetTeamBuyInfo>): void {
    copyFields(this, teamBuy);
    for (const wire of rd) {
      const uid = wire.uid ?? 0;
      const known = this.byMember.get(uid);
      if (known) known.refushData(wire);
      else this.byMember.set(uid, GuildBuyRecordVo.createVo(wire));
    }
  }

  /** In the order of the bargains. */
  get records(): GuildBuyRecordVo[] {
    return [...this.byMember.values()];
  }

  get counter(): number {
    return this.byMember.size;
  }

  getRecordByUId(uid: number): GuildBuyRecordVo | undefined {
    return this.byMember.get(uid);
  }
}
