import { type Plugin, type ResolvedConfig, runnerImport } from 'vite'

/**
 * Ships each group of a room's texts as JSON in a string. Browsers pass over a string much more quickly than over thousands of
 * small lists, and the group is read when a screen first asks for one of its texts.
 */
export function packTexts(): Plugin {
  let resolve: ResolvedConfig['resolve']
  return {
    name: 'pack-texts',
    apply: 'build',
    configResolved: (config) => void ({ resolve } = config),
    transform: {
      filter: { id: /\/src\/.*\/texts\.ts$/ },
      async handler(_code, id) {
        const { module } = await runnerImport<{ default: Record<string, unknown> }>(id, {
          configFile: false,
          resolve: { alias: resolve.alias },
        })
        const groups = Object.entries(module.default).map(([name, texts]) => [name, JSON.stringify(texts)])
        return { code: `export default ${JSON.stringify(Object.fromEntries(groups))}`, map: null }
      },
    },
  }
}
