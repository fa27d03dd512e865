import { resourceManager } from '../../core/resources/resource-manager.ts';

/** Views that every screen may need: they are loaded before the first one, to be there at once. */
export const loadCommonViews = () => resourceManager.resPrefabCommon.load();
