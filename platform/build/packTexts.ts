import { type Plugin, type ResolvedConfig, runnerImport } from 'vite'
import { isLanguage } from '../../src/core/texts/languages.ts'
import { inLanguage, type RoomTexts } from '../../src/core/texts/roomTexts.ts'

/**
 * Ships a room's texts in one language, Polish or the one that the import asks for (texts.ts?en), and each group as JSON in a
 * string. Browsers pass over a string much more quickly than over thousands of small lists, and the group is read when a
 * screen first asks for one of its texts.
 */
export function packTexts(): Plugin {
  let resolve: ResolvedConfig['resolve']
  return {
    name: 'pack-texts',
    apply: 'build',
    configResolved: (config) => void ({ resolve } = config),
    transform: {
      filter: { id: /\/src\/.*\/texts\.ts(\?\w+)?$/ },
      async handler(_code, id) {
        const [file, asked] = id.split('?')
        const language = isLanguage(asked) ? asked : 'pl'
        const { module } = await runnerImport<{ default: RoomTexts }>(file!, {
          configFile: false,
          resolve: { alias: resolve.alias },
        })
        const groups = Object.entries(module.default).map(([name, texts]) => [
          name,
          JSON.stringify(inLanguage(texts, language)),
        ])
        return { code: `export default ${JSON.stringify(Object.fromEntries(groups))}`, map: null }
      },
    },
  }
}
