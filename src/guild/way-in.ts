import type { Guild, Plain } from '../codec/index.ts';
import { GangManager } from '../data/index.ts';
import { APP, audioManager } from '../ui/index.ts';
import { roomOf } from './guild-card.ts';

const JOIN = 10784;
const APPLY = 1002185;
const APPLY_SHORT = 1002190;
const FULL = 1002192;
const APPLIED = 1002193;

type Told = Plain<Guild>;

/** Nobody decides about those who come. */
export const admitsAtOnce = ({ auto_check_app }: Told): boolean => !auto_check_app;

export const isFull = ({ level, member_num = 0 }: Told): boolean => member_num >= roomOf(level);

export const hasApplied = ({ has_application }: Told): boolean => has_application === 1;

/** What the button says that leads into the guild, and whether it may be pressed. */
export function wayInto(guild: Told): [text: number, isOpen: boolean] {
  const isQuick = admitsAtOnce(guild);
  if (APP.DATA.Role.level < (guild.limit_lv ?? 0)) return [isQuick ? JOIN : APPLY_SHORT, false];
  if (isFull(guild)) return [FULL, false];
  if (hasApplied(guild)) return [APPLIED, false];
  return [isQuick ? JOIN : APPLY, true];
}

/** `done` runs once the guild has the application, or the player. */
export function applyTo(guild: Told, done?: () => void): void {
  GangManager.getInstance().send_GuildApplication(guild.id ?? 0, () => {
    // Also where it was searched for, or given by another screen.
    guild.has_application = 1;
    if (!admitsAtOnce(guild)) audioManager.playEffect('sound_change');
    done?.();
  });
}

/** For a member who has just become one: the hall opens where he stands, unless he has gone elsewhere. */
export function enterHall(): void {
  const { Focus } = APP.BIZ;
  audioManager.playEffect('sound_develop');
  GangManager.getInstance().C2S_QueryGuildMall(() => {
    if (Focus === APP.BIZ.Focus) Focus?.AdditiveFallBack('BIZGang');
  });
}
