import type { Backend } from '../backend'

export interface Command {
  /** what stands behind the command's name */
  usage: string
  /** Answers in a line what was done, or null when the words are not those of the usage; a Refusal says why it was not done. */
  work: (words: readonly string[], backend: Backend) => Promise<string | null>
}

/**
 * What only whoever runs the server may do, the default export of src/<room>/backend/commands/<name>.ts. It is given on the
 * server's own command line, by a script of package.json, and the running server does it.
 */
export const command = (declared: Command): Command => declared
