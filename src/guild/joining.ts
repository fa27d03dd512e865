import type { Guild, Plain } from '../codec/index.ts';
import { GangManager } from '../data/index.ts';
import { APP, audioManager } from '../ui/index.ts';
import { memberLimit } from './guild-card.ts';

const JOIN = 10784;
const APPLY = 1002185;
const APPLY_SHORT = 1002190;
const FULL = 1002192;
export const APPLIED = 1002193;

type GuildInfo = Plain<Guild>;

/** Whether players join at once, without a check by the guild's officers. */
export const joinsAtOnce = ({ auto_check_app }: GuildInfo): boolean => !auto_check_app;

export const isFull = ({ level, member_num = 0 }: GuildInfo): boolean => member_num >= memberLimit(level);

export const hasApplied = ({ has_application }: GuildInfo): boolean => has_application === 1;

/** The join button's text id, and whether it can be pressed. */
export function joinButtonFor(guild: GuildInfo): [text: number, isOpen: boolean] {
  const isQuick = joinsAtOnce(guild);
  if (APP.DATA.Role.level < (guild.limit_lv ?? 0)) return [isQuick ? JOIN : APPLY_SHORT, false];
  if (isFull(guild)) return [FULL, false];
  if (hasApplied(guild)) return [APPLIED, false];
  return [isQuick ? JOIN : APPLY, true];
}

/**
 * Applies to a guild, or joins it if it admits players at once. `done` runs after the reply. The wait after leaving
 * another guild is decided in `server/features/guild/members.ts`.
 */
export function applyTo(guild: GuildInfo, done?: () => void): void {
  // A second tap may come between the reply and the news of having joined.
  if (hasApplied(guild)) return;
  GangManager.getInstance().send_GuildApplication(guild.id ?? 0, () => {
    // Marks this record, too: it may come from a search or from another screen.
    guild.has_application = 1;
    if (!joinsAtOnce(guild)) audioManager.playEffect('sound_change');
    done?.();
  });
}

/** Opens the guild's base after joining, unless the player has gone to another screen. */
export function openGuildBase(): void {
  const { Focus } = APP.BIZ;
  audioManager.playEffect('sound_develop');
  GangManager.getInstance().C2S_QueryGuildMall(() => {
    if (Focus === APP.BIZ.Focus) Focus?.AdditiveFallBack('BIZGang');
  });
}
