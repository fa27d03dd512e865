/*
 * Loads the sign-in views and a word list from the LOGIN bundle, and gives them back when they are
 * no longer needed. The word list bypasses the prefab dictionary, so it has its own release
 * method.
 */
import { assets } from '../../../engine/assets/assets.ts';
import { assetLoader } from '../asset-loader.ts';
import { Bundle_Name } from '../bundle-name.ts';
import { ResLoadBase } from '../res-load-base.ts';

const FORBIDDEN_WORDS = 'ForbiddenWords';

/** Views before the main screen. They are released after the sign-in. */
export class ResPrefabLogin extends ResLoadBase {
  readonly load = this.bulk(Bundle_Name.LOGIN, 'UILogin');

  readonly loadAccountLogin = this.one('UIAccountLogin', Bundle_Name.LOGIN);
  readonly loadPickServer = this.one('UIPickServer', Bundle_Name.LOGIN);

  async loadForbiddenWords(): Promise<{ NameList: string[] }> {
    const { json } = await assetLoader.loadRes(FORBIDDEN_WORDS, 'json', null, Bundle_Name.LOGIN);
    return json as { NameList: string[] };
  }

  releaseForbiddenWords(): void {
    assets.release(`${Bundle_Name.LOGIN}:${FORBIDDEN_WORDS}`, 'json');
  }

  releaseLoginBundle(): void {
    for (const name of ['UILogin', 'UIGameNotice', 'UIAccountLogin']) {
      assetLoader.releasePrefab(name, Bundle_Name.LOGIN);
      // Otherwise `isExist` would still find the name, and `loadPath` would return the released
      // prefab instead of loading it.
      ResLoadBase.deletePrefab(name);
    }
    // While this is true, `load` returns at once; the reset lets it fetch `UILogin` again.
    this.__isComplete__ = false;
  }

  // Not called in this client

  readonly loadSetName = this.viewAs('UISetName', 'home/UISetName');
}
