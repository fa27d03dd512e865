import { MyTS } from '../../src/battle/core/my-ts.ts';
import { decodeID } from '../../src/codec/index.ts';
import { APP } from '../../src/core/app.ts';
import { clock } from '../../src/engine/clock/clock.ts';
import { stage } from '../../src/engine/node/scene.ts';
import { GameSocket } from '../../src/net/socket/game-socket.ts';
import { unseen } from './unseen.ts';

/** For the side of a test that runs inside the game's page. */
const battle = {
  /** The player's id; 0 before the sign-in. */
  player: () => (APP.DATA.IsInGame ? APP.DATA.Role.id : 0),

  /** Fights that many frames of a stage as fast as the page can, cards picked by themselves; gives what was told. */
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

  /** Goes on when somebody watches again. */
  async enter(stageId: number, frames: number): Promise<void> {
    APP.PlayerPrefsManager.SetInt('isAutoSelect', 1);
    APP.BIZ.Active('BIZBattle', stageId);
    await unseen(async () => {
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
