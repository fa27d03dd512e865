import { afterEach, describe, expect, it, vi } from 'vitest';
import type { Picture } from '../assets/asset.ts';
import { touches } from '../input/touches.ts';
import { Node } from '../node/node.ts';
import { clearStage, runScene } from '../node/scene.ts';
import { Label } from './label.ts';
import { RichText, textPictures } from './rich-text.ts';
import type { TextLook } from './text-look.ts';

afterEach(clearStage);

function make<T extends TextLook>(type: new () => T, options: Partial<T>, width = 0, height = 0): T {
  const node = new Node();
  node.setSize(width, height);
  // The setters run in the order of the keys, the font size first. The node already has its size
  // by then, because a text without overflow records that size before replacing it.
  return Object.assign(node.addComponent(type), { fontSize: 20, ...options });
}

/** Texts of the lines from top to bottom. */
function lines(text: TextLook): string[] {
  // A line with several styles has several runs, which share a baseline. The map keeps insertion
  // order, so the result relies on the layout listing its runs from top to bottom.
  const byBaseline = new Map<number, string>();
  for (const run of text.layout.runs) {
    byBaseline.set(run.baseline, (byBaseline.get(run.baseline) ?? '') + run.text);
  }
  return [...byBaseline.values()];
}

describe('a line ends', () => {
  it.each([
    // A width of 100 fits five characters of 20.
    ['between Chinese signs', '冰霜巨人来袭快跑', ['冰霜巨人来', '袭快跑']],
    ['never before closing punctuation', '冰霜巨人来。快跑', ['冰霜巨人', '来。快跑']],
    ['never behind opening punctuation', '冰霜巨人（快跑）', ['冰霜巨人', '（快跑）']],
    ['between words, without the space', 'hello wild world', ['hello wild', 'world']],
    ['between Chinese and Latin', '等级达到Level9', ['等级达到', 'Level9']],
    ['inside a word that is too long', 'WWWWWWWWW', ['WWWWW', 'WWWW']],
    ['at a line break of any kind', '冰\r\n霜\n', ['冰', '霜']],
  ])('%s', (_, text, expected) => {
    expect(lines(make(Label, { overflow: 'resize-height', text }, 100))).toEqual(expected);
  });

  // The six characters of the second case need 120, so they are split three and three instead of
  // five and one. In the third, breaking behind both commas would take three lines where two are
  // enough.
  it.each([
    ['behind phrases', '不够。抽十次？', ['不够。', '抽十次？']],
    ['at similar widths, if a phrase is too long', '再抽十次好吗', ['再抽十', '次好吗']],
    ['where it must, if phrases would need more lines', '来袭，冰霜巨人，跑', ['来袭，冰霜', '巨人，跑']],
    ['nowhere, if the text fits', '好，再来', ['好，再来']],
  ])('%s in a balanced text', (_, text, expected) => {
    const options = { overflow: 'resize-height', isBalanced: true, text } as const;
    expect(lines(make(Label, options, 100))).toEqual(expected);
  });

  it('never inside a character, however narrow the box', () => {
    expect(lines(make(Label, { overflow: 'resize-height', text: '冰😀' }, 5))).toEqual(['冰', '😀']);
  });

  it('in the middle below others, without the empty half of its punctuation', () => {
    const xs = (text: string) =>
      make(Label, { overflow: 'resize-height', text }, 100).layout.runs.map((run) => run.x);
    // The comma's empty half is 10 wide, so the first line counts as 50 instead of 60 and starts
    // at 25. The text with a single line keeps its full 60 and starts at 20.
    expect([xs('冰霜，\n巨人'), xs('冰霜，')]).toEqual([[25, 30], [20]]);
  });

  it('regardless of changes of style', () => {
    const text = '冰霜巨人<color=#ff0000>来</color>。快跑';
    const rich = make(RichText, { maxWidth: 100, text });
    expect(lines(rich)).toEqual(['冰霜巨人', '来。快跑']);
    // Both lines are 80 wide and start at 10. The tag splits the second line into two runs, the
    // latter starting one character further right.
    expect(rich.layout.runs.map((run) => run.x)).toEqual([10, 10, 30]);
  });
});

describe('overflow', () => {
  it('resizes the node to the text at once', () => {
    const label = make(Label, { text: '冰霜' });
    expect([label.node.width, label.node.height]).toEqual([40, 25]);
    label.text = '冰\n霜\n巨';
    expect([label.node.width, label.node.height]).toEqual([20, 75]);
    label.fontSize = 40;
    expect([label.node.width, label.node.height]).toEqual([40, 150]);
  });

  it('adapts the height to the text and the width', () => {
    const label = make(Label, { overflow: 'resize-height', lineHeight: 30, text: '冰霜巨人来袭' }, 60, 10);
    expect([label.node.width, label.node.height]).toEqual([60, 60]);
    // The new width makes the component lay out again by itself: two characters per line give
    // three lines of 30.
    label.node.width = 40;
    expect(label.node.height).toBe(90);
  });

  it("drops lines that don't fit, but never all", () => {
    const label = make(Label, { overflow: 'clamp', text: '冰霜巨人来袭' }, 40, 55);
    expect(lines(label)).toEqual(['冰霜', '巨人']);
    // No property of the label changes here; reading `layout` notices the new height and places
    // the lines again.
    label.node.height = 10;
    expect(lines(label)).toEqual(['冰霜']);
    expect(label.node.width).toBe(40);
  });

  it('breaks a line anywhere if it is clipped', () => {
    // The characters before the word take about 44.5 and each W 18.3, so three of them end near
    // 99.4 and a fourth would pass 105.
    const label = make(Label, { overflow: 'clip', text: '冰霜 WWWWWWWWW' }, 105, 25);
    expect(lines(label)).toEqual(['冰霜 WWW']);
  });

  it('shrinks the text to the largest size that fits, without cutting words', () => {
    // Ten digits of 0.59 are 5.9 times the font size wide, so 59 allows exactly 10. The shorter
    // text below returns to 20 because shrinking starts from the set font size.
    const label = make(Label, { overflow: 'shrink', text: '9999999999' }, 59, 100);
    const [run] = label.layout.runs;
    expect(label.layout.runs).toHaveLength(1);
    expect(run!.style.size).toBe(10);
    label.text = '99';
    expect(label.layout.runs[0]!.style.size).toBe(20);
  });

  it("uses the node's own size, in whatever order properties are set", () => {
    // Setting the text first resizes the node to it; the later change of overflow has to bring
    // back 40 by 55.
    const label = make(Label, { text: '冰霜巨人来袭', overflow: 'clamp' }, 40, 55);
    expect([label.node.width, label.node.height]).toEqual([40, 55]);
    expect(lines(label)).toEqual(['冰霜', '巨人']);
  });

  it("doesn't break a text in a box of exactly its width", () => {
    for (const text of ['0.1%+1,234.5', '战斗中{0}级可生效 v1.7']) {
      const { width } = make(Label, { fontSize: 23, text }).node;
      expect(lines(make(Label, { fontSize: 23, overflow: 'resize-height', text }, width))).toEqual([text]);
    }
  });
});

it('aligns the lines in the box', () => {
  const options = { overflow: 'clamp', horizontalAlign: 'right', verticalAlign: 'bottom' } as const;
  const label = make(Label, { ...options, text: '冰霜巨\n人' }, 100, 100);
  expect(label.layout).toMatchObject({ width: 60, height: 50 });
  expect(label.layout.runs.map((run) => run.x)).toEqual([40, 80]);
  // Two lines of 25 leave 2.5 free above and below; the second one's character square ends 2.4 below its baseline.
  expect(label.layout.runs[1]!.baseline).toBeCloseTo(100 - 2.5 - 2.4);
});

it('reserves space for a picture in the line', () => {
  const face = { name: 'face1', width: 50, height: 40 } as Picture;
  textPictures.set('face1', face);
  const rich = make(RichText, { text: "冰<img src='face1'/>霜" });
  // Clearing is possible before the checks because the layout was made when the text was set, and
  // the node's size hasn't changed since.
  textPictures.clear();
  expect([rich.node.width, rich.node.height]).toEqual([90, 40]);
  expect(rich.layout.pictures).toEqual([{ picture: face, x: 20, y: 0, width: 50, height: 40 }]);
});

it('emits which part of the text was tapped', () => {
  const scene = new Node('scene');
  const rich = make(RichText, { text: "看<on click='open' param='7'>冰霜</on>" });
  const clicked = vi.fn();
  rich.node.on('text-click', clicked);
  rich.node.setPosition(100, 100);
  scene.addChild(rich.node);
  runScene(scene);
  // The text is 60 wide around x 100, so the link covers 90 to 130 and 80 lies outside it. A tap
  // counts only if it starts and ends on the link.
  const touch = (fromX: number, toX: number) => {
    touches.start(1, fromX, 100);
    touches.end(1, toX, 100);
  };
  touch(80, 80);
  touch(80, 110);
  expect(clicked).not.toHaveBeenCalled();
  touch(100, 120);
  expect(clicked.mock.calls).toEqual([['open', '7']]);
});
