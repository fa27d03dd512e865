/** Whatever opens by name must have been brought in here. */
import '../ui/dialog/biz-dialog.ts';
import '../ui/loading/biz-loading.ts';
import '../ui/loading/biz-mask.ts';
import '../ui/loading/biz-small-loading.ts';
import '../ui/tips/biz-tips.ts';
import '../ui/touch/biz-touch-layer.ts';
import '../ui/view/biz-gui-manager.ts';
