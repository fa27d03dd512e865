import { registerController, resourceManager, Slider, Toggle, withPopUp } from '../ui/index.ts';
import { bindShare, bindSound, effects, music, voices } from './sounds.ts';

/**
 * Sound settings, and the share of damage numbers shown in battles. Changes are stored at once, on this device only.
 * Volumes at first: `sounds.ts`. There are no settings for graphics or notifications. Players can't choose a language:
 * it is `LanguageType` in `src/core/config.ts`.
 */
class BIZSetting extends withPopUp({
  name: 'UISetting',
  load: () => resourceManager.resPrefabHome.loadUISetting(),
  ui: {
    bgmToggle: Toggle,
    bgmSlider: Slider,
    sfxToggle: Toggle,
    sfxSlider: Slider,
    roleSfxToggle: Toggle,
    roleSfxSlider: Slider,
    damageSlider: Slider,
  },
}) {
  override OnOpen(): void {
    const { ui } = this;
    bindSound(ui.bgmToggle, ui.bgmSlider, music);
    bindSound(ui.sfxToggle, ui.sfxSlider, effects);
    bindSound(ui.roleSfxToggle, ui.roleSfxSlider, voices);
    bindShare(ui.damageSlider, 'DamageLabelCount', 1);
  }
}

registerController('BIZSetting', BIZSetting);

declare module '../core/screens.ts' {
  interface Screens {
    BIZSetting: BIZSetting;
  }
}
