import { type Place, panel, sprite } from '../../../views/kit/node.ts';
import { label } from '../../../views/kit/text.ts';
import type { ViewNode } from '../../../views/kit/view-node.ts';
import { morning } from '../../style.ts';

interface RibbonOptions extends Place {
  textName?: string;
  color?: 'teal' | 'blue' | 'coral';
}

/** A heading on a folded ribbon: `ribbon('title', '卡牌', { hold: { top: 72, centerX: 0 } })`. */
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

/** A sheet of paper with a teal border: `paper('sheet', { width: 690, height: 320 }, [label('text', '')])`. */
export const paper = (name: string, place: Place, children: ViewNode[] = []): ViewNode =>
  panel(name, 'card-game:panel/paper', place, children);

/** A name on a plate, below a figure: `plate('name', '', { y: -120 })`. */
export function plate(name: string, text: string, place: Place = {}): ViewNode {
  const { width = 340, height = 66 } = place;
  return panel(name, 'card-game:panel/plate', { width, height, ...place }, [
    label('text', text, { look: 'heading', width: width - 40, height: height - 20, y: 3 }),
  ]);
}

/** A short text over a picture, such as a level: `tag('level', '12', { x: 50, y: 122 })`. */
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

/** A lock with what opens the thing behind it, usually a level: `lockSign('lock', { x: 34, y: 62 })`. Hidden at first. */
export function lockSign(name: string, place: Place = {}): ViewNode {
  const { width = 92, height = 42 } = place;
  return panel(name, 'card-game:panel/night', { width, height, active: false, ...place }, [
    sprite('icon', 'card-game:icon/lock', { width: 28, height: 30, x: 20 - width / 2, y: 1 }),
    label('text', '', { look: 'count', fontSize: 24, width: width - 42, height: height - 8, x: 14, y: 1 }),
  ]);
}
