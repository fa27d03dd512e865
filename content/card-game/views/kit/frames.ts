import { type Place, panel } from '../../../views/kit/node.ts';
import { label } from '../../../views/kit/text.ts';
import type { Arrange, ViewNode } from '../../../views/kit/view-node.ts';
import { morning } from '../../style.ts';

interface RibbonOptions extends Place {
  textName?: string;
  color?: 'teal' | 'blue' | 'coral';
}

/** A heading on a folded band. */
export function ribbon(name: string, text: string, options: RibbonOptions = {}): ViewNode {
  const { textName = 'text', color = 'teal', ...place } = options;
  const { width = 400, height = 92 } = place;
  return panel(name, `card-game:band/${color}`, { width, height, ...place }, [
    label(textName, text, {
      look: 'title',
      outlineColor: morning.rim,
      fontSize: Math.round(height * 0.46),
      width: width - 150,
      height: height * 0.66,
      y: height * 0.1,
    }),
  ]);
}

/** A sheet of paper with a teal rim. */
export const paper = (name: string, place: Place, children: ViewNode[] = []): ViewNode =>
  panel(name, 'card-game:panel/paper', place, children);

/** A name below a figure. */
export function plate(name: string, text: string, place: Place = {}): ViewNode {
  const { width = 340, height = 66 } = place;
  return panel(name, 'card-game:panel/plate', { width, height, ...place }, [
    label('text', text, { look: 'heading', width: width - 40, height: height - 20, y: 3 }),
  ]);
}

/** A short text over a picture. */
export function tag(
  name: string,
  text: string,
  { color = 'tag', ...place }: Place & { color?: 'tag' | 'news' | 'night' } = {},
): ViewNode {
  const { width = 84, height = 42 } = place;
  return panel(name, `card-game:panel/${color}`, { width, height, ...place }, [
    label('text', text, { look: 'count', width: width - 12, height: height - 8, y: 1 }),
  ]);
}

interface SectionOptions extends Place, Omit<Arrange, 'kind'> {
  width: number;
  height: number;
}

/** A part of a page under its own ribbon. */
export function section(name: string, text: string, options: SectionOptions, children: ViewNode[]): ViewNode {
  const { gap = 12, across, down, padding = [24, 34], ...place } = options;
  const head = ribbon('head', text, {
    color: 'coral',
    width: 360,
    height: 76,
    hold: { top: -34, centerX: 0 },
  });
  return {
    ...paper(name, place, [head, ...children]),
    arrange: { kind: 'column', gap, across, down, padding },
  };
}
