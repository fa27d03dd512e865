import {
  CARD,
  cardCell,
  label,
  node,
  type Place,
  pictureStates,
  sprite,
  tag,
  type ViewNode,
} from '../kit/index.ts';

/** What shines behind the better ones. */
export const halo = (name: string, place: Place): ViewNode => {
  const lights = [1, 2, 3].map((shade) => `card-game:draw/halo${shade}`);
  return sprite(name, lights[2]!, { ...place, with: [pictureStates(...lights)] });
};

/** Who has been drawn. For code's `DrawnCard`. `size` is that of the card against others. */
export function drawnCard(name: string, { size = 1, ...place }: Place & { size?: number } = {}): ViewNode {
  return node(name, { ...CARD, scaleX: size, scaleY: size, ...place }, [
    cardCell('card'),
    sprite('new', 'card-game:draw/new', { width: 70, height: 70, x: 78, y: 112, active: false }, [
      label('newText', '新', { look: 'button', fontSize: 30, width: 60, height: 44 }),
    ]),
    tag('pieces', '', { width: 146, height: 42, y: -26, active: false, color: 'night' }),
  ]);
}
