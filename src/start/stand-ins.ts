import { encodeID } from '../codec/index.ts';
import type { ProgressObserver } from '../core/resources/asset-loader.ts';
import { resourceManager } from '../core/resources/resource-manager.ts';
import { GameSocket } from '../net/socket/game-socket.ts';
import { BIZBase } from '../ui/controller/biz-base.ts';
import { controllerByName, registerController } from '../ui/controller/registry.ts';

class Data extends BIZBase {
  GongGao = [];
  Role = { id: 0, name: '', level: 0, vip: 0, diamond: 0, create_time: 0 };

  GetPlayerInfo(done: () => void): void {
    GameSocket.Ins.send(encodeID.C2S_Flush, null, encodeID.S2C_Flush, done);
  }
  SetSever(): void {}
}

class RedPoints extends BIZBase {
  SetTips(): void {}
}

class Guide extends BIZBase {
  IsGuiding = false;
  awaitBattleLoad = false;

  StartUp(onStarted?: () => void): void {
    onStarted?.();
  }
}

class MainLayer extends BIZBase {
  override OnActive(): void {
    console.log('signed in: all about the player has come, and the game behind the sign-in is still to come');
  }
}

/**
 * What is still to come, as far as the sign-in leads through it. Each goes as soon as a feature registers the name;
 * with the last one, this file goes.
 */
const standIns = {
  BIZData: Data,
  BIZRedot: RedPoints,
  BIZGuider: Guide,
  BIZTestGM: BIZBase,
  BIZMainLayer: MainLayer,
};

for (const [name, type] of Object.entries(standIns)) {
  if (!controllerByName(name)) registerController(name, type);
}

if (!controllerByName('BIZHome')) {
  const load = async (progress?: ProgressObserver) => progress?.onProgress?.(1, 1);
  Object.assign(resourceManager.resPrefabHome, { load });
}
