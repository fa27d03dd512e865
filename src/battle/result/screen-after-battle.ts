import { APP } from '../../core/app.ts';
import { BattleType } from '../../core/enums/game.ts';
import { EventManager } from '../../core/events/event-manager.ts';
import { EventType } from '../../core/events/event-type.ts';
import { controllerByName } from '../../ui/controller/registry.ts';
import { battleInfo } from '../enemies/level.ts';

const { Main, Abyss, GuildBoss, FreeMode, Mutation, Arena } = BattleType;

/** The screen that opens after each kind of battle. `isNew`: it is opened again even if it is in the history. */
const SCREENS: Record<number, { name: string; isNew?: boolean } | undefined> = {
  [Main]: { name: 'BIZHome', isNew: true },
  [Abyss]: { name: 'BIZBases' },
  [GuildBoss]: { name: 'BIZBases' },
  [FreeMode]: { name: 'BIZBases' },
  [Mutation]: { name: 'BIZBases' },
  [Arena]: { name: 'BIZArena' },
};

/** Leaves the battle for the screen that its kind belongs to. */
export function switchUI(): void {
  EventManager.TriggerListener(EventType.OnBattleEnd);
  const { name, isNew } = SCREENS[battleInfo().functionId] ?? { name: 'BIZBases', isNew: true };
  const isBelow = APP.BIZ.RecordArray.some((record) => record.Name === name);
  if (isBelow && !isNew) APP.BIZ.FallBack(name);
  else if (controllerByName(name)) APP.BIZ.Active(name);
  else APP.BIZ.FallBack();
}
