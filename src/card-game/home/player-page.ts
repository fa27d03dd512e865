/*
 * Puts the card game's level, experience, team strength and current chapter on the settings page.
 * One hook draws them when the page is shown and subscribes to later changes; the other
 * unsubscribes when a view closes. Both use the same key, events and function, so a change to one
 * side needs the same change on the other.
 */
import { EventManager } from '../../core/events/event-manager.ts';
import { EventType } from '../../core/events/event-type.ts';
import { at, bindParts, Label, ProgressBar, RoleHead } from '../../ui/index.ts';
import type { UIViewBase } from '../../ui/view/ui-view-base.ts';
import { APP } from '../ground/app.ts';
import { places } from '../ground/places.ts';
import { ExpConfig } from '../tables/stages.ts';

// The player's page is the live game's and shows the wall's numbers. In the card game, this fills in the cards'
// numbers.

const HOOK = 'CARDS';
const CHANGES = [EventType.OnUserInfoChange, EventType.OnNeedCheckRedPoint];

const PARTS = {
  head: RoleHead,
  level: at('content/card/level/level', Label),
  exp: Label,
  expProgress: ProgressBar,
  attackCaption: Label,
  cap: Label,
  chapter: Label,
} as const;

const isOwnPage = ({ node }: UIViewBase) => node.name === 'UISettings' && APP.BIZ.HOME === 'BIZCardGame';

export function showCardsOnPlayerPage(): void {
  APP.GUI.AddOnUIShowEvent(HOOK, (view) => {
    if (!isOwnPage(view)) return;
    // `showCards` takes the page from `this`, so the view is passed with `call` here and as the
    // listener's third argument below.
    showCards.call(view);
    // Subscribes after the page itself, and so overwrites what the page shows.
    for (const event of CHANGES) EventManager.AddListener(event, showCards, view);
  });
  APP.GUI.AddOnUICloseEvent(HOOK, (view) => {
    // Runs for other views too, which never subscribed, as there is no check for the page here.
    for (const event of CHANGES) EventManager.RemoveListener(event, showCards, view);
  });
}

function showCards(this: UIViewBase): void {
  // Checked again because events arrive later, when the page may have closed or the home screen
  // changed.
  if (!this.isOpen || !isOwnPage(this)) return;
  const ui = bindParts(this.node, PARTS);
  const { level, exp } = APP.DATA.Player;
  const { head, frame } = APP.DATA.Role;
  // A missing or zero requirement means the top level: the bar is full and nothing is divided by
  // zero. Otherwise 30 of 120 gives "30/120" and a bar at 0.25.
  const need = ExpConfig.Get(level)?.Exp;
  ui.head.Show(head, frame, level);
  ui.level.text = `等级 ${level}`;
  ui.exp.text = need ? `${exp}/${need}` : '满级';
  ui.expProgress.progress = need ? exp / need : 1;
  ui.attackCaption.text = '队伍战力';
  ui.cap.text = String(APP.DATA.Team.GetCE());
  ui.chapter.text = places('start')[0]?.note?.() || '都走完了';
}
