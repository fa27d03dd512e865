// The code that loads during the sign-in. Methods that nothing calls come last, so that they don't delay the first screen.
import './generated/features.ts';
import '../core/language/more-language-manager-uncalled.ts';
import '../core/platform/minigame/rects-uncalled.ts';
import '../core/text/string-utils-uncalled.ts';
import '../core/time/time-manager-uncalled.ts';
import '../core/time/time-scale-manager-uncalled.ts';
import '../data/activity/activity-manager-uncalled.ts';
import '../data/activity/task-manager-uncalled.ts';
import '../data/gems/gems-bag-uncalled.ts';
import '../data/growth/skins-uncalled.ts';
import '../data/shop/vip-manager-uncalled.ts';
import '../red-points/red-points-uncalled.ts';
import '../ui/nodes/unity-same-tools-uncalled.ts';
import '../ui/toolbox/helper-ui-uncalled.ts';
import '../ui/view/ui-view-base-uncalled.ts';
