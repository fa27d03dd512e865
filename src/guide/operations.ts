import {
  APP,
  Button,
  type EventCallback,
  EventManager,
  EventType,
  getOrAdd,
  type Node,
  TimeUtil,
} from '../ui/index.ts';
import { DIALOGUE, type Line, LineType, showLine } from './biz-guide-dialogue.ts';
import type { Step } from './steps.ts';

/** A running step and its callbacks. */
export interface Task {
  readonly step: Step;
  /** The step's visible controls. */
  readonly controls: readonly Node[];
  /** Call when the player has done what the step asks for. */
  done(): void;
  /** Call when the player went somewhere else instead. */
  lost(): void;
}

/** Stops waiting for the player. */
export type Stop = () => void;

/** What a step waits for, by the names in `TableGuide`. Each starts to wait, and returns how to stop. */
export const operations: Record<string, (task: Task) => Stop> = {
  /**
   * Waits for a tap on the control. Arguments: a screen whose closing aborts the step, a text, and "beside" if the text
   * shows beside the control instead of above it.
   */
  Click({ step, controls, done, lost }) {
    const [screen, line, place] = step.operation.args ?? [];
    showLineAt(controls[0], line, place === 'beside' ? LineType.Beside : LineType.Pointing);
    return stopAll(
      onTap(controls.slice(0, 1), done),
      onEvent(EventType.OnBIZPassive, ([name]) => name === screen && lost()),
    );
  },

  /** Waits for a screen to open; any other screen aborts the step. Arguments: the screen, and a text. */
  BIZActiveListen({ step, controls, done, lost }) {
    const [screen, line] = step.operation.args ?? [];
    if (screen === undefined) done();
    showLineAt(controls[0], line);
    return onEvent(EventType.OnBIZActive, ([name]) => {
      if (name === screen) done();
      else if (name !== DIALOGUE) lost();
    });
  },

  /** Shows a text until the player taps: on the controls if there are any, else anywhere. */
  Dialogue({ step, controls, done }) {
    if (!step.operation.args) console.error(`guide: ${step.entry}, step: ${step.id} 没有Dialogue参数`);
    const [type = LineType.Speech, content = '', portrait, seconds] = step.operation.args ?? [];
    const line: Line = { type: Number(type), content: String(content), portrait, control: controls[0] };
    const stop = controls.length ? onTap(controls, done) : waitForReading(line, Number(seconds ?? 0), done);
    showLine(line);
    return stop;
  },

  /** Waits for a horizontal swipe: to the right for an argument above 0, to the left below 0, either way for 0. */
  Slide({ step, controls, done }) {
    const [way = 0, content] = step.operation.args ?? [];
    const watch = (isOn: boolean) => {
      APP.TouchEffect.enableSlideDetect = isOn;
    };
    const stop = onEvent(EventType.OnUserSlideScreen, ([moved]) => {
      if (Number(way) * moved >= 0) done();
      else watch(true);
    });
    watch(true);
    showLineAt(controls[0], content);
    return () => {
      stop();
      watch(false);
    };
  },
};

function showLineAt(control: Node | undefined, line?: string | number, type = LineType.Pointing): void {
  if (line) showLine({ type, content: String(line), control });
}

/** A text with a duration closes by itself, others at a tap. */
function waitForReading(line: Line, seconds: number, done: () => void): Stop {
  if (seconds <= 0) {
    line.onTap = done;
    return () => {};
  }
  const timer = TimeUtil.setTimeout(seconds, done);
  return () => TimeUtil.cancelTimeout(timer);
}

/** Registered last, so that it runs after the tap's own effects. */
function onTap(controls: readonly Node[], done: () => void): Stop {
  for (const control of controls) {
    getOrAdd(control, Button);
    control.on('click', done);
  }
  return () => {
    for (const control of controls) control.off('click', done);
  };
}

function onEvent(event: string, callback: EventCallback): Stop {
  EventManager.AddListener(event, callback);
  return () => EventManager.RemoveListener(event, callback);
}

const stopAll =
  (...stops: Stop[]): Stop =>
  () => {
    for (const stop of stops) stop();
  };
