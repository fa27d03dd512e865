import { label, type Place, panel, type ViewNode } from '../kit/index.ts';

export interface EmptyListOptions extends Place {
  textName?: string;
}

/**
 * Animals at a campfire, shown in place of an empty list: `emptyList('noData', '暂无记录', { width: 690, height: 770 })`.
 */
export const emptyList = (
  name: string,
  text: string,
  { textName = 'text', ...place }: EmptyListOptions,
): ViewNode =>
  panel(name, 'ui:backdrops/waiting/friends', { active: false, ...place }, [
    label(textName, text, { look: 'title', hold: { centerX: 0, top: 210 } }),
  ]);
