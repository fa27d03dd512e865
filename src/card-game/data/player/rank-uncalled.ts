/*
 * Adds a ranking loader to the `Rank` record. It makes two requests in turn: the first gives the
 * scores and ids, the second the players for these ids, and only then does `done` run.
 */
import { APP } from '../../ground/app.ts';
import { addToRecord } from '../../ground/records.ts';
import { ask, C2S } from '../../ground/requests.ts';
import type { RankedUser } from './helper-network.ts';

/**
 * `times` skips entries without an `intime`, so it can be shorter than `scores`.
 */
type Done = (scores: number[], users: RankedUser[], times: number[]) => void;

/** Loads a ranking and the players in it, best first. `flag` selects the fields of the players. */
function GetRankListFromServer(type: number, flag: number, done?: Done): void {
  ask(C2S('cs.CommonRank'), { type }, ({ rank }) => {
    // An empty ranking ends here, without a second request and without a call of `done`.
    if (!rank.length) return;
    const uids = rank.map(({ uid }) => uid);
    APP.Helper.NetworkHelper.GetRankListUserInfos(flag, uids, (users) =>
      done?.(
        rank.map(({ score }) => score),
        users,
        rank.flatMap(({ intime }) => intime ?? []),
      ),
    );
  });
}

const ranks = { GetRankList: GetRankListFromServer, GetRankListFromServer };

addToRecord('Rank', ranks);

declare module '../../ground/app.ts' {
  interface CardRecords {
    Rank: typeof ranks;
  }
}
