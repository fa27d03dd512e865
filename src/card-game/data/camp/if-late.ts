import { HANDLED } from '../../../net/socket/pending-requests.ts';
import { toast } from '../../ground/toast.ts';
import { word } from '../../ground/words.ts';

/** The server's code if another member was faster. */
const TOO_LATE = 1028;

/**
 * Handles the refusal of a request for something that another member of the camp has just taken or defeated: tells the
 * player, then runs `reload`.
 *
 *     askWithRetry(C2S('abysm.AbysmDrawBox'), box, take, ifLate('abysm_box_gone', () => this.load()));
 */
export const ifLate = (text: string, reload?: () => void) => (_isAnswered: boolean, refusal?: number) => {
  if (refusal !== TOO_LATE) return null;
  toast(word(text));
  reload?.();
  return HANDLED;
};
