// The embedded database on a thread of its own. It takes requests in PostgreSQL's protocol and posts each answer.
import { closeSync, fdatasyncSync, fsyncSync, openSync, readdirSync, statSync } from 'node:fs'
import { createRequire } from 'node:module'
import { join } from 'node:path'
import { parentPort, workerData } from 'node:worker_threads'

const { folder, packages, statements, syncs, configuration } = workerData
const require = createRequire(packages)
const { PGlite } = require('@electric-sql/pglite')
const { NodeFS } = require('@electric-sql/pglite/nodefs')

/** A folder whose files reach the disk when the engine asks for it. */
class SyncedFolder extends NodeFS {
  async init(pg, options) {
    const made = await super.init(pg, options)
    made.emscriptenOpts.preRun.push(({ NODEFS }) => {
      NODEFS.stream_ops.fsync = ({ nfd }) => {
        fdatasyncSync(nfd)
        return 0
      }
    })
    return made
  }
}

const sync = (path) => {
  if (statSync(path).isDirectory()) for (const name of readdirSync(path)) sync(join(path, name))
  const file = openSync(path, 'r')
  fsyncSync(file)
  closeSync(file)
}

const said = []
let db
try {
  db = await PGlite.create({
    fs: syncs ? new SyncedFolder(folder) : new NodeFS(folder),
    startParams: PGlite.defaultStartParams.filter((parameter) => !syncs || parameter !== '-F'),
    // a checkpoint leaves so much room for the next one's log, however much this one took
    postgresqlconf: [
      'wal_sync_method=fsync',
      'timezone=UTC',
      'min_wal_size=32MB',
      'max_wal_size=32MB',
      ...configuration,
    ],
    onStderr(line) {
      said.push(line)
      if (said.length > 20) said.shift()
    },
  })
} catch (error) {
  const reason = said.findLast((line) => /FATAL|PANIC/.test(line))?.replace(/^.*(FATAL|PANIC): */, '')
  throw new Error(reason ?? error.message, { cause: error })
}

if (statements) {
  for (const statement of statements) {
    try {
      await db.exec(statement)
    } catch (error) {
      throw new Error(`${error.message}\n  in ${statement.slice(0, 400)}`, { cause: error })
    }
  }
  await db.close()
  // all of it was written without waiting for the disk
  sync(folder)
  parentPort.postMessage('created')
} else {
  // PostgreSQL leaves a failed statement with the status 100; after any other exception its state is not to be trusted
  const { Module } = db
  const answerOnce = Module._PostgresMainLoopOnce
  Module._PostgresMainLoopOnce = () => {
    try {
      answerOnce()
    } catch (error) {
      if (error.status !== 100) {
        parentPort.postMessage(`${error.name}: ${error.message}`)
        process.exit()
      }
      throw error
    }
  }

  let answer = new Uint8Array(64 * 1024)
  let length = 0
  const onRawData = (bytes) => {
    if (length + bytes.length > answer.length) {
      const larger = new Uint8Array(Math.max(answer.length * 2, length + bytes.length))
      larger.set(answer.subarray(0, length))
      answer = larger
    }
    answer.set(bytes, length)
    length += bytes.length
  }
  parentPort.on('message', async (request) => {
    if (request === 'close') {
      await db.close()
      process.exit()
    }
    length = 0
    await db.execProtocolRawStream(request, { syncToFs: false, onRawData })
    const bytes = answer.slice(0, length)
    parentPort.postMessage(bytes, [bytes.buffer])
  })
  parentPort.postMessage('open')
}
