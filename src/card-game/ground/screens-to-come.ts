import { controllerByName, registerController } from '../../ui/controller/registry.ts';
import { type Names, namesOf } from '../wire/names.ts';

/**
 * Screens that others open already. Until somebody registers a name, the panel answers for it; whoever does takes it
 * out of this list.
 */
const TO_COME = `
  BIZPhoneBinding
  BIZShare
  BIZSuperSweepInfo BIZSweepInfo
`;

/** Once all screens that there are have registered themselves. */
export function answerForTheRest(standIn: Parameters<typeof registerController>[1]): void {
  for (const name of namesOf(TO_COME)) if (!controllerByName(name)) registerController(name, standIn);
}

type ToCome = Record<Names<typeof TO_COME>, true>;

declare module '../../core/screens.ts' {
  interface ScreensToCome extends ToCome {}
}
