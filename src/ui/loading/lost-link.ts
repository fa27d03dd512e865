import { EventManager } from '../../core/events/event-manager.ts';
import { EventType } from '../../core/events/event-type.ts';
import { resourceManager } from '../../core/resources/resource-manager.ts';
import { Button } from '../../engine/controls/button.ts';
import { openLogin } from '../../net/feedback.ts';
import { GameSocket } from '../../net/socket/game-socket.ts';
import { onClick } from '../nodes/clicks.ts';
import { View, type ViewOf } from '../view/view.ts';

const ui = { btnLeave: Button };
/** On the top layer, and no pop-up: those that open meanwhile would lie above it. */
const view = new View({
  name: 'UILostLink',
  load: () => resourceManager.resPrefabCommon.loadUILostLink(),
  layer: 6,
  ui,
});

let notice: ViewOf<typeof ui> | null = null;

/**
 * Covers the game while its connection is being restored. Its button leads to the login screen. How long the game
 * tries: `WAITS` in `src/net/socket/link-state.ts`.
 */
function show(): void {
  if (!GameSocket.Ins.isRestoring || notice?.isOpen) return;
  const shown = view.open();
  notice = shown;
  onClick(shown.btnLeave, openLogin);
  shown.OnUpdate = () => {
    if (!GameSocket.Ins.isRestoring) shown.Close();
  };
  shown.Show();
}

EventManager.AddListener(EventType.OnSocketClose, show);
EventManager.AddListener(EventType.OnSocketError, show);
