/*
 * Runs the server once on a new folder, gives the folder's path to the tests, and removes it after
 * them.
 */
import { mkdtempSync, rmSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import type { TestProject } from 'vitest/node'
import { runServer } from './server'

declare module 'vitest' {
  export interface ProvidedContext {
    sampleFolder: string
  }
}

/** The sample restaurant is made once; each road gets a copy. */
export default async function prepare(project: TestProject) {
  const folder = mkdtempSync(join(tmpdir(), 'kelmora-sample-'))
  const server = await runServer({ DATA_FOLDER: folder })
  // The server is stopped first, so that nobody copies files it is still writing.
  await server.stop()
  project.provide('sampleFolder', folder)
  return () => rmSync(folder, { recursive: true, force: true })
}
