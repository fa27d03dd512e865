/** What a record is signed by: its fields by name, "a=x&b=2". The name of its class is none of them. */
export function sortTableAndGetString(record: object): string {
  return Object.entries(record)
    .filter(([name]) => name !== 'classname')
    .sort(([a], [b]) => (a < b ? -1 : 1))
    .map(([name, value]) => `${name}=${value}`)
    .join('&');
}
