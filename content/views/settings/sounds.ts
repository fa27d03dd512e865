/*
 * Declares the settings pop-up: three sounds, each with a slider and a switch, and a slider for
 * the amount of damage numbers.
 */
import { label, panel, popup, slider, toggleSwitch, type ViewNode, views } from '../kit/index.ts';

const WIDTH = 600;
const EDGE = 24;
/**
 * Width kept for a switch; both the switch's x and the end of the slider beside it depend on it.
 */
const SWITCH = 104;
/** Ends of the slider. The knob needs some space at both. */
const SLIDER = { from: -56, to: WIDTH / 2 - EDGE - 28 };

const line = (text: string, controls: ViewNode[]): ViewNode =>
  panel('card', 'common:panel/card', { width: WIDTH, height: 92 }, [
    label('text', text, { horizontalAlign: 'left', x: EDGE - WIDTH / 2 }),
    ...controls,
  ]);

/**
 * Every slider starts at the same x, and only the right end varies. Up to 128 gives a width of 184
 * at x 36; up to 248 gives 304 at x 96.
 */
const sliderTo = (to: number, name: string): ViewNode =>
  slider(name, { width: to - SLIDER.from, x: (to + SLIDER.from) / 2 });

/**
 * The prefix names both controls, so 'bgm' gives `bgmSlider` and `bgmToggle`.
 */
const sound = (name: string, text: string): ViewNode =>
  line(text, [
    sliderTo(SLIDER.to - SWITCH - 16, `${name}Slider`),
    toggleSwitch(`${name}Toggle`, { x: (WIDTH - SWITCH) / 2 - EDGE }),
  ]);

export const sounds = views('ui', {
  'home/UISetting': popup(
    { width: 680, height: 520, title: '设置', gap: 12, down: 'bottom', padding: [40, 40] },
    [
      sound('bgm', '背景音乐:'),
      sound('sfx', '游戏音效:'),
      sound('roleSfx', '角色音效:'),
      line('伤害跳字数量:', [sliderTo(SLIDER.to, 'damageSlider')]),
    ],
  ),
});
