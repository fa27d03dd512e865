/** What the rename screen renames. */
export enum RenameType {
  User = 0,
  Guild = 1,
}
