import { EventManager } from '../../core/events/event-manager.ts';
import { EventType } from '../../core/events/event-type.ts';
import { ShowUIRewards } from '../../ui/rewards/show-ui-rewards.ts';
import { tinted, tonesFor } from '../../ui/toolbox/tones.ts';
import { APP } from '../ground/app.ts';
import type { Gained } from '../wire/records.ts';
import { TEXT_COLOR } from './colors.ts';
import { GetPropertyNumber } from './passive-texts.ts';

// What has changed about a card, and what the player has received, over the present screen.

const { enough, lacking } = tonesFor(TEXT_COLOR);
const colors = { more: enough, less: lacking };
let awardsLayer: number | null = null;

export function ChanageDisplayColor(more = colors.more, less = colors.less): void {
  Object.assign(colors, { more, less });
}

/** Shows a line of text, which may have tags. */
export const AddDisplayInfo = (text: string): void => APP.Tips.Show_AutoClose(text, 1.5, null, 1);

/** Shows how much each attribute has changed. */
export function DisplayAttrbutes(
  changes: readonly { type: number; value: number }[],
  _place?: unknown,
  more?: number,
  less?: number,
): void {
  ChanageDisplayColor(more, less);
  const lines = changes.map(({ type, value }) =>
    tinted(GetPropertyNumber(type, value), value < 0 ? colors.less : colors.more),
  );
  if (lines.length) AddDisplayInfo(lines.join('\n'));
  EventManager.TriggerListener(EventType.OnBagChanged);
}

export function SetPopAwardsLayer(layer: number): void {
  awardsLayer = layer;
}

export const DisplayPopAwards = (awards: readonly Gained[]): void => ShowUIRewards(awards, awardsLayer);
export const DisplayAwards = (awards: readonly Gained[]): void => ShowUIRewards(awards);
