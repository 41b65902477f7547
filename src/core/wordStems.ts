/** Polish words change their endings; their beginnings tell them apart well enough. */
export const wordStems = (text: string): string[] =>
  (text.toLowerCase().match(/[\p{L}\d]{4,}/gu) ?? []).map((word) => word.slice(0, 5))
