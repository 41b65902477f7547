import { askServer } from '../askServer'

/** Has the running server do a command, with the words that follow its name. */
const [name = '?', ...words] = process.argv.slice(2)
try {
  const note = { name, words: JSON.stringify(words) }
  console.log((await askServer<{ done: string }>(`/commands/v1/${encodeURIComponent(name)}`, 'command', note)).done)
} catch (error) {
  console.error((error as Error).message)
  process.exitCode = 1
}
