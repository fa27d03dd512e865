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
import { DIALOGUE, type Line, LineType, say } from './biz-guide-dialogue.ts';
import type { Step } from './steps.ts';

/** A step that has begun. */
export interface Task {
  readonly step: Step;
  /** Its controls, as far as they show. */
  readonly controls: readonly Node[];
  /** The player has done it. */
  done(): void;
  /** The player has left the way. */
  lost(): void;
}

/** Ends the wait. */
export type Stop = () => void;

/** By the names that the table calls them: each begins to wait for one thing that the player does. */
export const operations: Record<string, (task: Task) => Stop> = {
  /** A tap on the control. With a screen's name, the way is lost when that screen closes. A line may follow the name. */
  Click({ step, controls, done, lost }) {
    const [screen, line] = step.operation.args ?? [];
    sayAbove(controls[0], line);
    return together(
      onTap(controls.slice(0, 1), done),
      onEvent(EventType.OnBIZPassive, ([name]) => name === screen && lost()),
    );
  },

  /** A screen opens; any other means that the way is lost. A line may follow the screen's name. */
  BIZActiveListen({ step, controls, done, lost }) {
    const [screen, line] = step.operation.args ?? [];
    if (screen === undefined) done();
    sayAbove(controls[0], line);
    return onEvent(EventType.OnBIZActive, ([name]) => {
      if (name === screen) done();
      else if (name !== DIALOGUE) lost();
    });
  },

  /** Words, until the player taps: on the controls if there are any, else anywhere. */
  Dialogue({ step, controls, done }) {
    if (!step.operation.args) console.error(`guide: ${step.entry}, step: ${step.id} 没有Dialogue参数`);
    const [type = LineType.Speech, content = '', portrait, seconds] = step.operation.args ?? [];
    const line: Line = { type: Number(type), content: String(content), portrait, control: controls[0] };
    const stop = controls.length ? onTap(controls, done) : afterReading(line, Number(seconds ?? 0), done);
    say(line);
    return stop;
  },

  /** The finger moves sideways: to the right above 0, to the left below it, either way with 0. */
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
    sayAbove(controls[0], content);
    return () => {
      stop();
      watch(false);
    };
  },
};

function sayAbove(control: Node | undefined, line?: string | number): void {
  if (line) say({ type: LineType.Pointing, content: String(line), control });
}

/** A line goes on by itself after its time, or else with a tap. */
function afterReading(line: Line, seconds: number, done: () => void): Stop {
  if (seconds <= 0) {
    line.onTap = done;
    return () => {};
  }
  const timer = TimeUtil.setTimeout(seconds, done);
  return () => TimeUtil.cancelTimeout(timer);
}

/** After all that the tap does by itself. */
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

const together =
  (...stops: Stop[]): Stop =>
  () => {
    for (const stop of stops) stop();
  };
