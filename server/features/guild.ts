import { tables } from '../tables.ts';
import { message } from '../wire/message.ts';
import { tell } from '../world/copies.ts';

// Nobody has founded a guild yet: these are what a player without one hears.

tell([], () => message('S2C_GetUserGuildInfo', { ret: 1, joined: false, status: 0 }));
tell([], () =>
  message('S2C_GetTeamBuyInfo', { teamBuy: { itemId: 0, num: 0, price: 0, rstTm: 0, guildId: 0 } }),
);
tell([], ({ world: { clock } }) =>
  message('S2C_GetGuildBossInfo', {
    totalHurt: 0,
    nxtRstTm: clock.midnight() + 86_400,
    stren: 0,
    bossId: Object.values(tables.TableGangBoss)[0]?.id ?? 0,
  }),
);
