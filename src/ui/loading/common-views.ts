import { resourceManager } from '../../core/resources/resource-manager.ts';

/** Loads views that every screen may need at any time, such as dialogs. */
export const loadCommonViews = () => resourceManager.resPrefabCommon.load();
