import { controllerByName, registerController } from '../../ui/controller/registry.ts';
import { type Names, namesOf } from '../wire/names.ts';

/**
 * Screens that other screens open but that aren't written yet: `ClosedNote` opens in their place. A new screen
 * removes its name from this list.
 */
const MISSING = `
  BIZPhoneBinding
  BIZShare
  BIZSuperSweepInfo BIZSweepInfo
`;

/** Registers `standIn` for each missing screen. Runs after all other screens have registered. */
export function registerStandIns(standIn: Parameters<typeof registerController>[1]): void {
  for (const name of namesOf(MISSING)) if (!controllerByName(name)) registerController(name, standIn);
}

type ToCome = Record<Names<typeof MISSING>, true>;

declare module '../../core/screens.ts' {
  interface ScreensToCome extends ToCome {}
}
