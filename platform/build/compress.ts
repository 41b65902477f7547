/*
 * Build plugin that remembers the output folder once the settings are known and, when the bundle
 * is closed, writes a Brotli copy beside each text, wasm or ttf file.
 */
import { readFileSync, readdirSync, writeFileSync } from 'node:fs'
import { join } from 'node:path'
import { brotliCompressSync, constants } from 'node:zlib'
import type { Plugin } from 'vite'

/** Packs the built files once, so that the server does not do it for each visitor. */
export function compress(): Plugin {
  let folder = ''
  return {
    name: 'compress',
    apply: 'build',
    configResolved: (config) => void (folder = config.build.outDir),
    closeBundle() {
      for (const entry of readdirSync(folder, { recursive: true, withFileTypes: true })) {
        // `.br` is not among the endings, so copies left in the folder are not packed again.
        if (!entry.isFile() || !/\.(js|css|html|svg|json|webmanifest|wasm|ttf)$/.test(entry.name)) continue
        const file = join(entry.parentPath, entry.name)
        writeFileSync(
          `${file}.br`,
          brotliCompressSync(readFileSync(file), { params: { [constants.BROTLI_PARAM_QUALITY]: 10 } }),
        )
      }
    },
  }
}
