import { randomBytes } from 'node:crypto'
import { readFileSync } from 'node:fs'
import type { Plugin } from 'vite'

/** Tells the application which build it is (src/core/build.ts), and open pages which one is served now. */
export function buildInfo(): Plugin {
  const { version } = JSON.parse(readFileSync('package.json', 'utf8')) as { version: string }
  const build = randomBytes(8).toString('hex')
  return {
    name: 'build-info',
    config: () => ({
      define: {
        __APP_VERSION__: JSON.stringify(version),
        __APP_BUILD_ID__: JSON.stringify(build),
      },
    }),
    generateBundle() {
      const source = JSON.stringify({ version: build, appVersion: version, buildTime: new Date().toISOString() })
      this.emitFile({ type: 'asset', fileName: 'version.json', source })
    },
  }
}
