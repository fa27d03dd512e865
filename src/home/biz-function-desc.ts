/*
 * Shows a title and an explanation for one function or activity. `OnOpen` picks the lookup by
 * `kind`, and both lookups return the same pair of texts, or null after logging an unknown id. In
 * that case, as without an id, the labels are left untouched.
 */
import {
  Label,
  ResTablesConfig,
  RichText,
  registerController,
  resourceManager,
  textOf,
  withPopUp,
} from '../ui/index.ts';

export enum DescType {
  /** A function of the game, by its row in `TableFunOpen`. */
  Normal = 0,
  Activity = 1,
}

/** Explains a function or an activity. When functions open: `content/tables/system/functions.ts`. */
export class BIZFunctionDesc extends withPopUp({
  name: 'UIFunctionDesc',
  load: () => resourceManager.resPrefabCommon.loadUIFunctionDesc(),
  ui: { title: Label, desc: RichText },
}) {
  override OnOpen(kind = DescType.Normal, id = 0): void {
    if (!id) return;
    const texts = kind === DescType.Activity ? ofActivity(id) : ofFunction(id);
    if (!texts) return;
    // `map` turns the pair into a plain array, hence the `!` below; both entries exist.
    const [title, desc] = texts.map((text) => textOf(text));
    this.ui.title.text = title!;
    this.ui.desc.text = desc!;
  }
}

type Texts = [title: number | string, description: number | string];

function ofFunction(id: number): Texts | null {
  const row = ResTablesConfig.Ins.getTableFunOpen()[id];
  // An empty `tip` gives way to the longer-standing `desc`; `||` also skips 0, which `??` would
  // keep.
  if (row) return [row.name, row.tip || row.desc];
  console.error(`Function Id: ${id} is invalid.`);
  return null;
}

function ofActivity(id: number): Texts | null {
  const row = ResTablesConfig.Ins.getTableActivityByActId(id);
  if (row) return [row.name, row.txt || row.name];
  console.error(`Activity Id: ${id} is invalid.`);
  return null;
}

registerController('BIZFunctionDesc', BIZFunctionDesc);

declare module '../core/screens.ts' {
  interface Screens {
    BIZFunctionDesc: BIZFunctionDesc;
  }
}
