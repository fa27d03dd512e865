import { resourceManager } from '../../core/resources/resource-manager.ts';

/** The views of this folder are loaded at the start: they must be there at once. */
export const common = () => resourceManager.resPrefabCommon.load();
