/*
 * Loads modules for their side effects; even the re-exported house is evaluated before the call in
 * the body.
 */
import './generated/features.ts';
import './ground/by-name.ts';
import './login/trial-components.ts';
import './toolbox/power-news.ts';
import './toolbox/word-block.ts';
import { answerForTheRest } from './ground/screens-to-come.ts';
import { ClosedNote } from './panels/not-open.ts';

answerForTheRest(ClosedNote);

export { enter, load } from './ground/house.ts';
