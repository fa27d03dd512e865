import './generated/features.ts';
import './ground/messages-by-name.ts';
import './login/trial-components.ts';
import './toolbox/power-news.ts';
import './toolbox/word-block.ts';
import { registerStandIns } from './ground/missing-screens.ts';
import { ClosedNote } from './panels/not-open.ts';

registerStandIns(ClosedNote);

export { enter, load } from './ground/main-layer.ts';
