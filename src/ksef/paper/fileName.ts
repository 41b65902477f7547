/** What a file may be called on every system. */
export const fileNameOf = (number: string | null | undefined, otherwise: string): string =>
  // oxlint-disable-next-line no-control-regex -- no file name has them
  (number || otherwise).replace(/[/\\:*?"<>|\u0000-\u001f]/g, '_')
