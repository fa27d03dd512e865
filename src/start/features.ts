/** Whatever opens by name must have been brought in here. */
import '../battle/entry/biz-battle.ts';
import '../data/root/biz-data.ts';
import '../login/biz-account-login.ts';
import '../login/biz-game-notice.ts';
import '../login/biz-login.ts';
import '../login/biz-pick-server.ts';
import '../ui/components.ts';
import '../ui/debug/biz-test-gm.ts';
import '../ui/dialog/biz-dialog.ts';
import '../ui/loading/biz-loading.ts';
import '../ui/loading/biz-mask.ts';
import '../ui/loading/biz-small-loading.ts';
import '../ui/tips/biz-tips.ts';
import '../ui/touch/biz-touch-layer.ts';
import '../ui/view/biz-gui-manager.ts';
import '../ui/rewards/biz-get-item-new.ts';
