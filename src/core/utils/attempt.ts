const reported = new Set<string>();

/**
 * The result of a rule, or null when it throws. Rules run all the time and beside others, so an error is logged once for
 * each name, and the screen goes on without that rule's answer:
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
