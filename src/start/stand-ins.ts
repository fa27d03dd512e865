import { decodeS2C_StageFinished, encodeID } from '../codec/index.ts';
import { ResTablesConfig } from '../config/ResTablesConfig.ts';
import { APP } from '../core/app.ts';
import { BattleType } from '../core/enums/game.ts';
import type { ProgressObserver } from '../core/resources/asset-loader.ts';
import { resourceManager } from '../core/resources/resource-manager.ts';
import { GameSocket } from '../net/socket/game-socket.ts';
import { BIZBase } from '../ui/controller/biz-base.ts';
import { controllerByName, registerController } from '../ui/controller/registry.ts';
import { withView } from '../ui/view/screen.ts';

class PowerChange extends BIZBase {
  StartTween(): void {}
}

class RedPoints extends BIZBase {
  SetTips(): void {}
  Execute(): void {}
}

class Guide extends BIZBase {
  IsGuiding = false;
  awaitBattleLoad = false;

  StartUp(onStarted?: () => void): void {
    onStarted?.();
  }
  GuideDebug(): void {}
  ClearGuide(): void {}
  ClearGuideRecord(): void {}
  SetGuidePlayerPrefs(key: string, value: number): void {
    APP.PlayerPrefsManager.SetInt(key, value, true);
  }
}

class MainLayer extends BIZBase {
  override OnActive(): void {
    APP.BIZ.Active('BIZHome');
  }
}

/** Asks before each battle, so that a refused one doesn't begin again by itself for ever. */
class Home extends withView({
  name: 'UIBackground',
  load: () => resourceManager.resPrefabCommon.load(),
  layer: 1,
  ui: {},
}) {
  override OnOpen(): void {
    const frontier = APP.DATA.Stage.Stage.get(BattleType.Main)?.maxPassedStage ?? 0;
    const { levId, levName } = ResTablesConfig.Ins.getTableByName('battleInfoTable')[frontier]!;
    const stage = `第${levId}关 ${APP.moreLanguageMgr.getMoreStr(levName)}`;
    APP.DIALOG.ShowMsg(1, stage, () => APP.BIZ.Active('BIZBattle', frontier));
  }
}

function followFrontier(): void {
  GameSocket.Ins.setAlwaysListener(encodeID.S2C_StageFinished, (bytes) => {
    const stage = APP.DATA.Stage.Stage.get(BattleType.Main);
    if (stage) stage.maxPassedStage = decodeS2C_StageFinished(bytes).maxStage || stage.maxPassedStage;
  });
}

/**
 * What is still to come, as far as the sign-in leads through it. Each goes as soon as a feature registers the name;
 * with the last one, this file goes.
 */
const standIns = {
  BIZCapChange: PowerChange,
  BIZRedot: RedPoints,
  BIZGuider: Guide,
  BIZMainLayer: MainLayer,
};

for (const [name, type] of Object.entries(standIns)) {
  if (!controllerByName(name)) registerController(name, type);
}

if (!controllerByName('BIZHome')) {
  registerController('BIZHome', Home);
  followFrontier();
  const load = async (progress?: ProgressObserver) => progress?.onProgress?.(1, 1);
  Object.assign(resourceManager.resPrefabHome, { load });
}
