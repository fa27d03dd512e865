/*
 * Checks how card introductions are split into speech bubbles.
 */
import { expect, it } from 'vitest';
import { cast } from '../../../content/card-game/tables/cast.ts';
import { bubbleLines } from './bubble-lines.ts';

it('shows a whole sentence of a card in each bubble', () => {
  const bubbles = Object.values(cast).flatMap(({ intro }) => bubbleLines(intro));
  expect(bubbles.filter((text) => !/[。！？…”]$/.test(text))).toEqual([]);
});

// The middle part has 13 letters and takes two lines, so the sentence needs four in all and gets a
// bubble for each part.
it('continues a sentence that is too long for a bubble in the next one', () => {
  expect(bubbleLines('早。今天的早会改到了明天下午，然后取消了，然后又改回来了。')).toEqual([
    '早。',
    '今天的早会改到了明天下午，',
    '然后取消了，',
    '然后又改回来了。',
  ]);
});
