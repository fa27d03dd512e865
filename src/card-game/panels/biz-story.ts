import { tween } from '../../engine/clock/tween.ts';
import { afterStrayTaps } from '../../ui/controller/openings.ts';
import { CharacterConfig } from '../tables/cards.ts';
import { SceneConfig } from '../tables/stages.ts';
import {
  APP,
  at,
  Button,
  CardFigure,
  cardView,
  Label,
  Node,
  onClick,
  registerController,
  withView,
  word,
} from '../toolbox/index.ts';

/** How a story continues: by taps, or automatically at a speed. */
enum AutoType {
  Close,
  NormalSpeed,
  DoubleSpeed,
  TripleSpeed,
}

/** Seconds that a line stays in automatic mode, and the seconds added for each letter. */
const SECONDS_A_LINE = 1.2;
const SECONDS_A_LETTER = 0.12;
/** Distance of both speakers from the middle. */
const SPEAKER_DISTANCE = 152;
/** Figures drawn looking to the right (`isMirrored` in the cast's drawings). They are flipped on the right side. */
const FACING_RIGHT = ['duck', 'goat', 'rooster'];
/** Scale of the figure that isn't speaking. */
const LISTENER_SCALE = 0.84;

const isCard = (figure: string): boolean => CharacterConfig.rows().some((row) => row.figure === figure);

/** `isHeard` is false if the screen was closed before the end, for example by signing out. */
type WhenOver = (isHeard: boolean) => void;

/** A dialogue between two figures, line by line. The code that opens it also closes it: see `playStory`. */
export class BIZStory extends withView({
  name: 'UICardStory',
  load: cardView('panels/UICardStory'),
  layer: 3,
  ui: {
    left: CardFigure,
    right: CardFigure,
    sun: Node,
    speaker: Node,
    speakerName: at('content/sheet/speaker/text', Label),
    words: Label,
    tap: Button,
    btnAuto: Button,
    autoText: at('content/btnAuto/label', Label),
    btnSkip: Button,
  },
}) {
  private scene: SceneConfig | null = null;
  private line = 0;
  private whenOver: WhenOver | null = null;
  private endUsualSpeed: (() => void) | null = null;

  SetPlayOver(then: WhenOver): void {
    this.whenOver = then;
  }

  Play(scene: string): void {
    this.scene = SceneConfig.Get(scene) ?? null;
    this.line = 0;
    this.Refresh();
  }

  override OnOpen(): void {
    const { ui } = this;
    // The fight around it may run faster
    this.endUsualSpeed = APP.TimeScaleManager.KeepUsualSpeed();
    // Stories begin while the player taps on the map or on the fight below
    onClick(
      ui.tap,
      afterStrayTaps(() => this.next()),
    );
    onClick(ui.btnSkip, () => this.end());
    onClick(ui.btnAuto, () => {
      const { OtherData } = APP.DATA;
      OtherData.SetStoryCachaSpeed((OtherData.GetStoryCachaSpeed() + 1) % (AutoType.TripleSpeed + 1));
      this.Refresh();
    });
  }

  /** Calls `whenOver` in any case, as other code waits for it. */
  override OnPassive(): void {
    super.OnPassive();
    this.endUsualSpeed?.();
    this.end(false);
  }

  override OnRefresh(): void {
    const { ui, scene, line } = this;
    if (!scene) return;
    const [who, text] = [scene.Figures[line]!, scene.Lines[line]!];
    // Cards stand on the left, enemies on the right
    const speakers = [...new Set(scene.Figures.filter(Boolean))].sort((a, b) => +isCard(b) - +isCard(a));
    // It speaks for itself once the story has reached it
    ui.sun.active = !speakers.includes('sun');
    for (const [i, place] of [ui.left, ui.right].entries()) {
      const isSpeaking = speakers[i] === who;
      place.node.active = speakers[i] !== undefined;
      if (speakers[i]) place.ShowFigure(speakers[i]);
      const side = i ? 1 : -1;
      // A single speaker stands in the middle
      place.node.x = speakers.length > 1 ? side * SPEAKER_DISTANCE : 0;
      if (isSpeaking) ui.speaker.x = side * Math.abs(ui.speaker.x);
      const scale = isSpeaking ? 1 : LISTENER_SCALE;
      const facing = i && FACING_RIGHT.includes(speakers[i] ?? '') ? -1 : 1;
      // Flips the figure at once, as the tween would show it turning
      place.node.scaleX = facing * Math.abs(place.node.scaleX);
      tween(place.node)
        .to(0.16, { scaleX: facing * scale, scaleY: scale }, 'backOut')
        .start();
    }
    ui.speaker.active = who !== '';
    ui.speakerName.text = scene.Names[line]!;
    ui.words.text = text;
    const speed = APP.DATA.OtherData.GetStoryCachaSpeed();
    ui.autoText.text = speed ? word('story_auto', speed) : word('story_by_hand');
    ui.words.unscheduleAllCallbacks();
    if (speed)
      ui.words.scheduleOnce(() => this.next(), (SECONDS_A_LINE + SECONDS_A_LETTER * text.length) / speed);
  }

  private next(): void {
    if (++this.line < (this.scene?.Lines.length ?? 0)) this.Refresh();
    else this.end();
  }

  private end(isHeard = true): void {
    const { whenOver } = this;
    this.whenOver = null;
    whenOver?.(isHeard);
  }
}

registerController('BIZStory', BIZStory);

/** Plays a story over the present screen. Without a story of that name, `then` is called at once. */
export function playStory(scene: string, then?: WhenOver): void {
  const story = SceneConfig.Get(scene) ? APP.BIZ.Additive('BIZStory') : null;
  if (!story) {
    then?.(true);
    return;
  }
  story.SetPlayOver((isHeard) => {
    if (story.IsActive) APP.BIZ.BranchClose(story);
    then?.(isHeard);
  });
  story.Play(scene);
}

declare module '../../core/screens.ts' {
  interface Screens {
    BIZStory: BIZStory;
  }
}
