import { FunctionUtils } from '../../../core/utils/function-utils.ts';
import { registerHelper } from '../../ground/records.ts';
import { ask, C2S } from '../../ground/requests.ts';
import type { MiniUser } from '../../wire/records.ts';

/** Keys of the notes that the server stores for the client. */
const DataEnum = {
  Baseboss: '1',
  CumulativeReaward_DNA: '2',
  three_gift_get: '3',
  is_first_opera: '4',
  entry_girlResonance: '5',
  entryWarToken: '6',
  first_lose: '7',
  Aybsm: '8',
  awakeSuccessGuide4: '9',
  isFirstEqup: '10',
  magic_map_start_time: '11',
  JumpTo5Star: '12',
  Star5CloseTime: '13',
  entryGirlHouse: '14',
  entryGirlHouseOutLV: '15',
  entry_team: '16',
  entryTeamSetting: '17',
  Christmas_isWatch: '18',
  TigerStorm_Guide: '19',
  ReplacedOldValue: '9999',
} as const;

type Flag = string | number;
export type RankedUser = MiniUser & { military_rank: number };

/** Notes that the server stores for the client, and short records of other players. */
export class Helper_Network {
  readonly DataEnum = DataEnum;
  /** undefined until the server has sent the notes. */
  RecordData: Record<string, Flag> | undefined;

  GetClientDataNew(done?: () => void): void {
    ask(C2S('cs.ClientGetData'), {}, ({ data }) => {
      this.RecordData = {};
      const pieces = data.split('|');
      for (let i = 1; i < pieces.length; i += 2) this.RecordData[pieces[i - 1]!] = pieces[i]!;
      done?.();
    });
  }

  /** Runs `done` when the notes are loaded. Before that, every note looks new. */
  whenLoaded(done: (notes: Record<string, Flag>) => void): void {
    if (this.RecordData) done(this.RecordData);
    else this.GetClientDataNew(() => this.whenLoaded(done));
  }

  /** Stores a note. The server replaces all notes at once, so all are sent. */
  SetClietDataNew(key: string, value: Flag, done?: () => void): void {
    this.whenLoaded((notes) => {
      notes[key] = value;
      const data = Object.entries(notes)
        .map(([name, flag]) => `${name}|${flag}|`)
        .join('');
      ask(C2S('cs.ClientSetData'), { data }, done);
    });
  }

  GetClientLocalData(key: string): Flag | undefined {
    return this.RecordData?.[key];
  }

  /** Runs `then` only the first time on any of the player's devices, and notes that under `key`. */
  Once(key: string, then: () => void): void {
    if (!this.RecordData) this.GetClientDataNew(() => this.Once(key, then));
    else if (!this.GetClientLocalData(key)) this.SetClietDataNew(key, 1, then);
  }

  /** `flag` selects the fields to load (`MiniUserInfoType`). */
  GetRankListUserInfos(flag: number, uids: readonly number[], done?: (users: RankedUser[]) => void): void {
    ask(C2S('cs.CommonUserList'), { flag, uids: FunctionUtils.TrimList([...uids]) }, ({ users }) =>
      done?.(users.map((user) => ({ ...user, military_rank: user.Vip + 1 }))),
    );
  }

  GetRankListUserInfoDic(
    flag: number,
    uids: readonly number[],
    done?: (users: Map<number, RankedUser>) => void,
  ): void {
    this.GetRankListUserInfos(flag, uids, (users) => done?.(new Map(users.map((user) => [user.uid, user]))));
  }

  // Not called in this client

  RegisterFuntion(call?: () => void): void {
    call?.();
  }
}

registerHelper('NetworkHelper', Helper_Network);

declare module '../../ground/app.ts' {
  interface CardHelpers {
    NetworkHelper: Helper_Network;
  }
}
