/**
 * The text from which a record's signature is computed: its fields in alphabetical order, "a=x&b=2". The field
 * `classname` is left out.
 */
export function sortTableAndGetString(record: object): string {
  return Object.entries(record)
    .filter(([name]) => name !== 'classname')
    .sort(([a], [b]) => (a < b ? -1 : 1))
    .map(([name, value]) => `${name}=${value}`)
    .join('&');
}
