import { APP, audioManager, BGMEnum, onClick, Platform, type Slider, type Toggle } from '../ui/index.ts';

/** A kind of sound with a switch and a volume. */
interface Sound {
  /** Storage key of the volume. */
  key: string;
  /** The default volume. */
  volume: number;
  isOff(): boolean;
  flip(): void;
  /** Changes the volume of what is playing now. */
  apply?(volume: number): void;
}

const switches = () => Platform.toggleAudioStatus;

export const music: Sound = {
  key: 'BGMVolume',
  volume: 0.5,
  isOff: () => switches().isNoMusic,
  flip() {
    switches().switchMusicStatus();
    // If the game started silently, no track is loaded yet.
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

/** Binds a slider to a stored value from 0 to 1. */
export function bindShare(slider: Slider, key: string, byDefault: number): void {
  slider.progress = APP.PlayerPrefsManager.GetFloat(key, byDefault);
  slider.node.on('slide', () => APP.PlayerPrefsManager.SetFloat(key, slider.progress));
}

/**
 * Binds a sound's switch and slider to each other. A silent sound's slider stands at 0, but its volume stays stored.
 */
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
