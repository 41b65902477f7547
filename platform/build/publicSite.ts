import { createHash } from 'node:crypto'
import { cpSync, existsSync, mkdirSync, readdirSync, readFileSync, writeFileSync } from 'node:fs'
import { dirname, extname, join, relative, resolve } from 'node:path'
import { type Plugin, type ResolvedConfig, type Rolldown, runnerImport, type ViteDevServer } from 'vite'
import { pictureSize } from './pictureSize.ts'
import { withoutSheets } from './withoutSheets.ts'
import type { BuiltFiles, BuiltPicture } from '../../src/public/frame/building.ts'
import type * as Settings from '../../src/public/frame/settings.ts'
import type * as Site from '../../src/public/frame/render.tsx'

const folder = 'src/public'
const renderer = '/src/public/frame/render.tsx'

/** What browsers get beside the documents: sheets that no other sheet takes in, and scripts. */
export const siteFiles = () =>
  readdirSync(folder, { recursive: true, encoding: 'utf8' })
    .filter((file) => /(\.css|\.script\.tsx?)$/.test(file) && !/(^|[\\/])styles[\\/]/.test(file))
    .map((file) => join(folder, file))

/**
 * On a bad phone a sheet inside the document comes sooner than one to ask for, also when the next page brings it again. Its
 * typefaces are then found so early that asking for them ahead would only delay the first picture.
 */
const inPageLimit = 60_000
const linkTo = (sheet: string) => `<link rel="stylesheet" href="${sheet}">`

/** The files of the build by the names of their sources below the folder. */
function builtNames(bundle: Rolldown.OutputBundle, root: string) {
  const names = new Map<string, string>()
  for (const file of Object.values(bundle))
    for (const source of file.type === 'chunk' ? [file.facadeModuleId] : file.originalFileNames)
      if (source) names.set(relative(resolve(root, folder), resolve(root, source)), `/${file.fileName}`)
  return names
}

/** Pictures keep their place on disk and get a name that changes with what they show. */
function placePictures(target: string): (name: string) => BuiltPicture | null {
  const placed = new Map<string, BuiltPicture | null>()
  return (name) => {
    const known = placed.get(name)
    if (known !== undefined) return known
    const file = join(folder, 'pictures', name)
    if (!existsSync(file)) {
      console.warn(`The site asks for a picture that is not there: ${name}`)
      placed.set(name, null)
      return null
    }
    const content = readFileSync(file)
    const ending = extname(name)
    const mark = createHash('sha256').update(content).digest('base64url').slice(0, 8)
    const src = `/site/${name.slice(0, -ending.length).replaceAll('/', '-')}-${mark}${ending}`
    mkdirSync(join(target, 'site'), { recursive: true })
    writeFileSync(join(target, src), content)
    const picture = { src, ...pictureSize(content) }
    placed.set(name, picture)
    return picture
  }
}

/** While one develops, the site as it would be built now; settings are those of the environment. */
async function showPage(server: ViteDevServer, address: string): Promise<string> {
  const { pages, renderPage } = (await server.ssrLoadModule(renderer)) as typeof Site
  const { fillIn } = (await server.ssrLoadModule('/src/public/frame/settings.ts')) as typeof Settings
  const path = address.replace(/[?#].*$/, '').replace(/(?<=.)\/$|\.html$/, '')
  const page = pages.find((each) => each.path === path) ?? pages.find((each) => each.path === '/404')!
  const html = renderPage(page, {
    style: (name) => linkTo(`/${folder}/${name}`),
    script: (name) => `/${folder}/${name}`,
    picture: (name) => {
      const file = join(folder, 'pictures', name)
      return existsSync(file) ? { src: `/${file}`, ...pictureSize(readFileSync(file)) } : null
    },
  })
  const origin = { SITE_ORIGIN: `http://localhost:${server.config.server.port}`, PICTURES_URL: '' }
  return server.transformIndexHtml(address, fillIn(html, { ...process.env, ...origin }))
}

/** Writes every address of the public site as a finished document. */
export function publicSite(): Plugin {
  let config: ResolvedConfig
  return {
    name: 'public-site',
    configResolved: (resolved) => void (config = resolved),
    configureServer(server) {
      server.middlewares.use((request, response, next) => {
        if (!request.headers.accept?.includes('text/html')) return next()
        showPage(server, request.url ?? '/').then(
          (html) => response.setHeader('content-type', 'text/html; charset=utf-8').end(html),
          next,
        )
      })
    },
    async writeBundle(_, bundle) {
      const target = config.build.outDir
      const names = builtNames(bundle, config.root)
      const built = (name: string) => {
        const file = names.get(name)
        if (!file) throw new Error(`${folder}/${name} is not there`)
        return file
      }
      const files: BuiltFiles = {
        style: (name) => {
          const sheet = bundle[built(name).slice(1)]
          const text = sheet?.type === 'asset' ? String(sheet.source).trim() : ''
          return text && text.length < inPageLimit ? `<style>${text}</style>` : linkTo(built(name))
        },
        script: built,
        picture: placePictures(target),
      }
      const { module } = await runnerImport<typeof Site>(renderer, {
        configFile: false,
        plugins: [withoutSheets],
        resolve: { alias: config.resolve.alias },
      })
      for (const [name, text] of module.renderSite(files)) {
        const file = join(target, 'documents', name)
        mkdirSync(dirname(file), { recursive: true })
        writeFileSync(file, text)
      }
      cpSync(join(folder, 'frame/root'), join(target, 'root'), { recursive: true })
      // the application's icon under the name by which search engines know it
      cpSync('public/icon.svg', join(target, 'root/app-icon.svg'))
    },
  }
}
