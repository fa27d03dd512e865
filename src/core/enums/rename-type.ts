/** What gets another name. */
export enum RenameType {
  User = 0,
  Guild = 1,
}
