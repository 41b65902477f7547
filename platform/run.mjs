// Runs one TypeScript module of the project: node platform/run.mjs platform/backend/schema/check.ts [arguments]
import { createServer } from 'vite'

const [entry, ...rest] = process.argv.slice(2)
process.argv.splice(1, process.argv.length, entry, ...rest)
const vite = await createServer({
  configFile: 'vite.server.config.ts',
  server: { middlewareMode: true, ws: false, watch: null, hmr: false },
  optimizeDeps: { noDiscovery: true, include: [] },
  appType: 'custom',
  logLevel: 'warn',
})
try {
  await vite.environments.ssr.runner.import(`/${entry}`)
} catch (error) {
  // who mistyped an option needs no stack
  console.error(error.code?.startsWith('ERR_PARSE_ARGS') ? error.message : error)
  // a database that the module opened would keep the process for ever
  process.exit(1)
}
await vite.close()
