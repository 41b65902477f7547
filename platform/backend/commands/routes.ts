/*
 * Lets a signed note, sent by POST, run one command inside the running server. The note carries
 * the command's name and its words, and the request body is not read.
 */
import { Hono } from 'hono'
import { readNote } from '../auth/tokens'
import type { Backend } from '../backend'
import { Refusal } from '../refusal'
import type { Command } from './command'

const modules = import.meta.glob<{ default: Command }>('/src/**/backend/commands/*.ts', { eager: true })
/**
 * Keyed by bare file name, so of two rooms' commands with one name the later replaces the earlier.
 */
const commands = new Map(
  Object.entries(modules).map(([file, { default: declared }]) => [file.replace(/^.*\/|\.ts$/g, ''), declared]),
)

/** Does a command for whoever holds the server's own secret. */
export function commandRoutes(backend: Backend): Hono {
  const routes = new Hono()
  routes.post('/:name', async ({ req, json }) => {
    const note = await readNote(backend, 'command', req.header('authorization') ?? '')
    const name = req.param('name')
    // A missing, forged or lapsed note reads as null and fails here too, before any command is
    // looked up.
    if (note?.name !== name) throw new Refusal(401, '42501', 'Only the server itself may ask for this')
    const declared = commands.get(name)
    if (!declared) throw new Refusal(404, 'P0002', `There is no command ${name}`)
    const done = await declared.work(JSON.parse(note.words!) as string[], backend)
    if (done === null) throw new Refusal(400, '22023', `npm run ${name} -- ${declared.usage}`)
    backend.log('info', `On the server's command line: ${done}`)
    return json({ done })
  })
  return routes
}
