import { readFileSync, readdirSync, writeFileSync } from 'node:fs'
import { join, relative, sep } from 'node:path'
import type { Plugin } from 'vite'
import { applicationAddresses } from '../../src/core/routes/applicationAddresses.ts'
import { PRECACHE_NAME_MARKER } from '../../src/core/updates/precache.ts'

const source = 'src/core/updates/worker.js'

/**
 * What shows and writes PDF pages is left out: documents are fetched and sent by the network. Nothing of the public site is
 * in this build.
 */
const isKept = (name: string) =>
  /\.(js|css|woff2|wasm|svg|png|webmanifest)$/.test(name) &&
  !/^(PdfPages|pdfWorker|pdfWriter|jbig2|openjpeg|qcms)/.test(name)

/** Tells the service worker which files the build has. The server adds the start page when it starts. */
export function serviceWorker(): Plugin {
  let folder = ''
  return {
    name: 'service-worker',
    apply: 'build',
    configResolved: (config) => void (folder = config.build.outDir),
    writeBundle() {
      const files = readdirSync(folder, { recursive: true, withFileTypes: true })
        .filter((entry) => entry.isFile() && isKept(entry.name))
        .map((entry) => `/${relative(folder, join(entry.parentPath, entry.name)).replaceAll(sep, '/')}`)
        .sort()
      const known = Object.entries({
        FILES: files,
        PRECACHE_NAME_MARKER,
        APPLICATION_ADDRESSES: applicationAddresses,
      })
        .map(([name, value]) => `const ${name} = ${JSON.stringify(value)}\n`)
        .join('')
      writeFileSync(join(folder, 'service-worker.js'), known + readFileSync(source, 'utf8'))
    },
  }
}
