import type { ComponentData } from '../../../../src/engine/assets/node-data.ts';
import {
  CARD_SIZE,
  cardCell,
  label,
  node,
  type Place,
  pictureStates,
  sprite,
  tag,
  type ViewNode,
} from '../kit/index.ts';

/** Light behind a drawn card, in the colour of its rarity. */
export const halo = (name: string, place: Place): ViewNode => {
  const lights = [1, 2, 3].map((shade) => `card-game:draw/halo${shade}`);
  return sprite(name, lights[2]!, { ...place, with: [pictureStates(...lights)] });
};

/** Enlarges a view's texts by their font size and scales the view down again: a scaled text would be blurred. */
function withSharpTexts(view: ViewNode, scale: number): ViewNode {
  const children = view.children?.map((child) => withSharpTexts(child, scale));
  const text = view.components?.find(([type]) => type === 'Label')?.[1];
  if (!text) return { ...view, children };
  const components = view.components!.map(([type, settings]): ComponentData => {
    if (type !== 'Label') return [type, settings];
    const { fontSize = 0, outlineWidth = 0 } = settings as { fontSize?: number; outlineWidth?: number };
    return [type, { ...settings, fontSize: fontSize * scale, outlineWidth: outlineWidth * scale }];
  });
  const [width, height] = [scale * (view.width ?? 0), scale * (view.height ?? 0)];
  return { ...view, components, children, width, height, scaleX: 1 / scale, scaleY: 1 / scale };
}

/** A new card has no stars, so its name takes their place. */
const withoutStars = (card: ViewNode): ViewNode => ({
  ...card,
  children: card.children!.map((child) => (child.name === 'name' ? { ...child, y: -80, height: 44 } : child)),
});

/** Puts a place for the card's figure behind its foot, so that it stands in the card and reaches over its edges. */
const withFigure = (card: ViewNode): ViewNode => ({
  ...card,
  children: card.children!.flatMap((child) =>
    child.name === 'foot' ? [node('figure', { y: -50, scaleX: 0.44, scaleY: 0.44 }), child] : [child],
  ),
});

interface DrawnPlace extends Place {
  size?: number;
  /** Golden cards show their figure, whose head and hands reach over the card's upper edge. Marks lie at the lower one. */
  hasFigure?: true;
}

/** A drawn card. `size` scales it, and its texts stay sharp. For the widget `DrawnCard`. */
export function drawnCard(name: string, { size = 1, hasFigure, ...place }: DrawnPlace = {}): ViewNode {
  const plain = withoutStars(cardCell('card'));
  const [news, pieces] = hasFigure
    ? [
        { x: 98, y: -116 },
        { x: 0, y: -164 },
      ]
    : [
        { x: 78, y: 112 },
        { x: 30, y: 118 },
      ];
  const card = node(name, CARD_SIZE, [
    hasFigure ? withFigure(plain) : plain,
    sprite('new', 'card-game:draw/new', { width: 70, height: 70, ...news, active: false }, [
      label('newText', '新', { look: 'button', fontSize: 30, width: 60, height: 44 }),
    ]),
    tag('pieces', '', { width: 126, height: 40, ...pieces, active: false, color: 'night' }),
  ]);
  return { ...withSharpTexts(card, size), scaleX: size, scaleY: size, ...place };
}
