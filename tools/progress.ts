/** Percent between two lines in a log file. */
const LOG_STEP = 25;

/**
 * Shows the progress of a long task: in a terminal as one changing line, in a log as a few lines. Call the returned
 * function after each part:
 *
 *     const onDone = showProgress('Drawing pictures', 400);
 */
export function showProgress(task: string, parts: number): () => void {
  const { isTTY } = process.stdout;
  const step = isTTY ? 1 : LOG_STEP;
  let done = 0;
  let shown = 0;
  return () => {
    done++;
    const percent = Math.floor((100 * done) / parts);
    if (percent < shown + step && done < parts) return;
    shown = percent;
    process.stdout.write(`${task}: ${percent}%${isTTY && done < parts ? '\r' : '\n'}`);
  };
}
