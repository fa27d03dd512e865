import { registerController, word } from '../toolbox/index.ts';
import { BIZGetItem } from '../toolbox/pop-ups/biz-get-item.ts';
import type { Gained } from '../wire/records.ts';

// What isn't goods: it is his from now on, and he is told so.

/** To send in the chat. */
class BIZGetEmoji extends BIZGetItem {
  override async OnActive(emojis: readonly Gained[]): Promise<void> {
    await super.OnActive(emojis);
    this.SetTitle(word('new_emoji'));
    this.SetTips(word('new_emoji_line'));
  }
}

/** To wear around the face. */
class BIZGetHeadFrame extends BIZGetItem {
  override async OnActive(frames: readonly Gained[], onClose?: (() => void) | null): Promise<void> {
    await super.OnActive(frames, onClose);
    this.SetTitle(word('new_frame'));
    this.SetTips(word('new_frame_line'));
  }
}

registerController('BIZGetEmoji', BIZGetEmoji);
registerController('BIZGetHeadFrame', BIZGetHeadFrame);

declare module '../../core/screens.ts' {
  interface Screens {
    BIZGetEmoji: BIZGetEmoji;
    BIZGetHeadFrame: BIZGetHeadFrame;
  }
}
