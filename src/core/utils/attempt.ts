const reported = new Set<string>();

/**
 * Returns the result of a rule, or null if it throws. Each name's first error is logged, and the screen continues
 * without that rule:
 *
 *     dot.active = attempt('mail', () => Mail.hasUnread()) ?? false;
 */
export function attempt<T>(name: string, rule: () => T): T | null {
  try {
    return rule();
  } catch (error) {
    if (!reported.has(name)) console.error(`red points: ${name}`, error);
    reported.add(name);
    return null;
  }
}
