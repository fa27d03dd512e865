/*
 * Checks how a tagged string becomes styled spans. The cases go through `read`, which parses with
 * one default style and reduces a span to its text or picture name plus the properties that differ
 * from that default, so an expected entry lists only what the tags changed.
 */
import { expect, it } from 'vitest';
import type { Picture } from '../assets/asset.ts';
import { parseMarkup } from './markup.ts';

/**
 * `read` repeats this size and colour as literals to decide what differs, so change them together.
 */
const PLAIN = { size: 24, color: 0xffffff, outline: null };
const face = { name: 'face3', width: 40, height: 40 } as Picture;

/** The spans as their texts and the properties that differ from the default style. */
function read(text: string): unknown[] {
  return parseMarkup(text, PLAIN, (name) => (name === 'face3' ? face : undefined)).map((span) => {
    const { size, color, outline } = span.style;
    return [
      span.picture?.name ?? span.text,
      {
        ...(size !== 24 && { size }),
        ...(color !== 0xffffff && { color: color.toString(16) }),
        ...(outline && { outline: [outline.color.toString(16), outline.width] }),
        ...(span.click && { click: span.click }),
        ...(span.isHidden && { isHidden: true }),
      },
    ];
  });
}

// Colours are compared as hex without leading zeros: decimal 9430015 becomes 8fe3ff, and 000001
// becomes 1. In the crosswise case `</size>` closes the last open size although a colour was
// opened after it, so " here" keeps the colour.
it.each([
  [
    '<color=#5F97F3FF >12</color>/<color=565656>20</color>',
    [
      ['12', { color: '5f97f3' }],
      ['/', {}],
      ['20', { color: '565656' }],
    ],
  ],
  [
    '<outline color=#2E4894FF width=3><color=#ff8e4d>a</color>b</outline>c',
    [
      ['a', { color: 'ff8e4d', outline: ['2e4894', 3] }],
      ['b', { outline: ['2e4894', 3] }],
      ['c', {}],
    ],
  ],
  [
    '<size=18>L</size>v.<size=16>07</size>',
    [
      ['L', { size: 18 }],
      ['v.', {}],
      ['07', { size: 16 }],
    ],
  ],
  ['<color=#00000000>room</color>', [['room', { color: '0', isHidden: true }]]],
  [
    '<font color = 9430015>a</font><font color=0xD55128 strokeColor=0x664631 >b</font>',
    [
      ['a', { color: '8fe3ff' }],
      ['b', { color: 'd55128', outline: ['664631', 2] }],
    ],
  ],
  [
    "a<br/>b<img src='face3'/>",
    [
      ['a\nb', {}],
      ['face3', {}],
    ],
  ],
  [
    "<on click='open' param='7'>x<size=30>y</size></on>",
    [
      ['x', { click: { name: 'open', param: '7' } }],
      ['y', { size: 30, click: { name: 'open', param: '7' } }],
    ],
  ],
  [
    'closed <size=30><color=#000001>crosswise</size> here</color>',
    [
      ['closed ', {}],
      ['crosswise', { size: 30, color: '1' }],
      [' here', { color: '1' }],
    ],
  ],
])('reads %s', (text, spans) => {
  expect(read(text)).toEqual(spans);
});

it.each(['<b>1 < 2</b> <3', "<img src='face99'/>", '<script src="x">', '<constructor>', '<color=#123456'])(
  'shows what it does not know as it is written: %s',
  (text) => {
    // A single span is expected because an unknown tag is appended to the text being collected and
    // doesn't end the span. `<color=#123456` has no closing bracket, so it never counts as a tag.
    expect(read(text)).toEqual([[text, {}]]);
  },
);

it('keeps the style if a value is invalid, and hides the tag', () => {
  // "big" converts to NaN, which isn't above 0, so the outer size stays. The second `</color>`
  // finds nothing open and is dropped.
  expect(read('<color=undefined><size=big>5</size></color></color>')).toEqual([['5', {}]]);
});
