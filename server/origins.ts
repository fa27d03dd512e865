const OWN_HOSTS = ['localhost', '127.0.0.1'];

/**
 * Whether a request may come from this web origin. Any page that a player opens could otherwise play as him. Clients
 * that aren't web pages send no origin.
 */
export function isAllowedOrigin(origin: string | undefined): boolean {
  if (origin === undefined) return true;
  return URL.canParse(origin) && OWN_HOSTS.includes(new URL(origin).hostname);
}
