import { APP } from '../core/app.ts';
import { BIZBase } from '../ui/controller/biz-base.ts';
import { controllerByName, registerController } from '../ui/controller/registry.ts';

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

/**
 * What is still to come, as far as the sign-in leads through it. Each goes as soon as a feature registers the name;
 * with the last one, this file goes.
 */
const standIns = {
  BIZGuider: Guide,
};

for (const [name, type] of Object.entries(standIns)) {
  if (!controllerByName(name)) registerController(name, type);
}
