import { MyTS } from '../../src/battle/core/my-ts.ts';
import { decodeID } from '../../src/codec/index.ts';
import { APP } from '../../src/core/app.ts';
import { clock } from '../../src/engine/clock/clock.ts';
import { stage } from '../../src/engine/node/scene.ts';
import { GameSocket } from '../../src/net/socket/game-socket.ts';
import { withoutDrawing } from './without-drawing.ts';

/** The part of a battle test that runs inside the page. */
const battle = {
  /** The player's id; 0 before the sign-in. */
  player: () => (APP.DATA.IsInGame ? APP.DATA.Role.id : 0),

  /**
   * Fights a stage for a number of frames as fast as possible, and picks cards automatically. Returns all messages
   * that the client has sent.
   */
  async fight(stageId: number, frames: number): Promise<[name: string, body: number[]][]> {
    const told: [string, number[]][] = [];
    const { send } = GameSocket.Ins;
    GameSocket.Ins.send = ((id: number, body: Uint8Array | null, ...rest: []) => {
      told.push([decodeID[id] ?? '', [...(body ?? [])]]);
      return send.call(GameSocket.Ins, id as never, body, ...rest);
    }) as typeof send;
    await battle.enter(stageId, frames);
    return told;
  },

  /** Runs a battle up to a frame as fast as possible. After that, it continues at its normal speed. */
  async enter(stageId: number, frames: number): Promise<void> {
    APP.PlayerPrefsManager.SetInt('isAutoSelect', 1);
    APP.BIZ.Active('BIZBattle', stageId);
    await withoutDrawing(async () => {
      while (MyTS.frame < frames) {
        clock.step(1 / clock.frameRate);
        await new Promise((resolve) => setTimeout(resolve));
      }
    });
  },

  countNodes: () => [...stage.descendants()].length,
};

declare global {
  interface Window {
    battle: typeof battle;
  }
}
window.battle = battle;
