import { APP } from '../../core/app.ts';
import { audioManager } from '../../core/audio/audio-manager.ts';
import type { TapGroup } from '../widgets/tap-group.ts';

type Character = NonNullable<ReturnType<typeof APP.DATA.PetData.GetCharacter>>;

/**
 * Lets the player switch between saved setups of the character. `plan` is the field with the active one. `ask` sends
 * the request. `show` shows the active setup, after a refusal the old one again.
 */
export function bindPlanTabs(
  tabs: TapGroup,
  plan: 'schPid' | 'slotPos',
  ask: (wanted: number, character: Character, done: () => void, atEnd: () => void) => void,
  show: () => void,
): void {
  const { PetData } = APP.DATA;
  const inUse = () => PetData.GetCharacter()?.[plan] ?? 0;
  tabs.OnClick = (wanted) => {
    const character = PetData.GetCharacter();
    if (!character || wanted === character[plan]) return;
    const done = () => {
      character[plan] = wanted;
      audioManager.playEffect('sound_change');
    };
    ask(wanted, character, done, () => {
      tabs.SetShowIndex(inUse());
      show();
    });
  };
  tabs.SetTags(inUse());
}
