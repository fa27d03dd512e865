import './all-uncalled.ts';
import './generated/features.ts';
import './ground/messages-by-name.ts';
import './trials/trial-components.ts';
import './toolbox/periods.ts';
import './toolbox/power-news.ts';
import './toolbox/word-block.ts';

export { enter, load } from './ground/main-layer.ts';
