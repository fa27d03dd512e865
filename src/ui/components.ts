/** Loads all components that views name, besides the engine's own. */
import './widgets/activity-sign.ts';
import './widgets/dropdown.ts';
import './widgets/extend-scroll.ts';
import './widgets/growing-scene.ts';
import './widgets/fit-columns.ts';
import './widgets/hug-rows.ts';
import './widgets/hug-width.ts';
import './widgets/image-change.ts';
import './widgets/rank-type-dropdown.ts';
import './widgets/rich-text-with-outline.ts';
import './widgets/tall-place.ts';
import './widgets/tap-group-item-normal.ts';
import './widgets/tap-group.ts';
import './widgets/text-change.ts';
import './widgets/ui-adapter.ts';
import './widgets/ui-assets.ts';
