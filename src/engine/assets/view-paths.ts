/**
 * Nodes that code looks up in a view. A feature exports such records from `*.paths.ts` files beside its code,
 * and the content check tells when one of the nodes is missing.
 */
export interface ViewPaths {
  /** "bundle:path" */
  view: string;
  /** From the view's root: "content/title". */
  paths: readonly string[];
}
