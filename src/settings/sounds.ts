import { APP, audioManager, BGMEnum, onClick, Platform, type Slider, type Toggle } from '../ui/index.ts';

/** What the player can silence and make louder. */
interface Sound {
  /** Its volume is stored under this name. */
  key: string;
  /** Before the player has chosen one. */
  volume: number;
  isOff(): boolean;
  flip(): void;
  /** For what is heard at that moment. */
  apply?(volume: number): void;
}

const switches = () => Platform.toggleAudioStatus;

export const music: Sound = {
  key: 'BGMVolume',
  volume: 0.5,
  isOff: () => switches().isNoMusic,
  flip() {
    switches().switchMusicStatus();
    // A game that began in silence has no track yet.
    APP.Helper.AudioHelper.PlayBGM(BGMEnum.MainScene);
  },
  apply: (volume) => audioManager.setBgmVolume(volume),
};

export const effects: Sound = {
  key: 'SFXVolume',
  volume: 1,
  isOff: () => switches().isNoSound,
  flip: () => switches().switchSoundStatus(),
};

export const voices: Sound = {
  key: 'RoleSFXVolume',
  volume: 1,
  isOff: () => switches().isNoRoleSound,
  flip: () => switches().switchRoleSoundStatus(),
};

/** A share from 0 to 1 that the player sets with a slider. */
export function bindShare(slider: Slider, key: string, byDefault: number): void {
  slider.progress = APP.PlayerPrefsManager.GetFloat(key, byDefault);
  slider.node.on('slide', () => APP.PlayerPrefsManager.SetFloat(key, slider.progress));
}

/** The switch and the slider of a sound move each other: what is silent stands at 0, and keeps its volume. */
export function bindSound(toggle: Toggle, slider: Slider, { key, volume, isOff, flip, apply }: Sound): void {
  const show = () => {
    slider.progress = isOff() ? 0 : APP.PlayerPrefsManager.GetFloat(key, volume);
  };
  toggle.isChecked = !isOff();
  show();
  onClick(toggle, () => {
    flip();
    show();
    apply?.(slider.progress);
  });
  slider.node.on('slide', () => {
    APP.PlayerPrefsManager.SetFloat(key, slider.progress);
    if (isOff()) {
      toggle.isChecked = true;
      flip();
    }
    apply?.(slider.progress);
  });
}
