import { fileURLToPath } from 'node:url'
import tailwind from '@tailwindcss/vite'
import react from '@vitejs/plugin-react'
import { defineConfig, type Rolldown } from 'vite'
import { buildInfo } from './platform/build/buildInfo.ts'
import { compress } from './platform/build/compress.ts'
import { guestPages } from './platform/build/guestPages.ts'
import { lostScript } from './platform/build/lostScript.ts'
import { startPage } from './platform/build/startPage.ts'
import { placeTexts } from './platform/build/placeTexts.ts'
import { packTexts } from './platform/build/packTexts.ts'
import { serviceWorker } from './platform/build/serviceWorker.ts'
import { signInPage } from './platform/build/signInPage.ts'
import { sizes } from './platform/build/sizes.ts'

const here = (path: string) => fileURLToPath(new URL(path, import.meta.url))

export const alias = { '@': here('./src'), '#backend': here('./platform/backend') }

const formParts =
  /\/(node_modules\/(zod|react-hook-form|@hookform)\/|src\/core\/ui\/forms\/(Form|useForm|savedEntry|messages)\.)/
const formNames = /\b(Form|FormField|SubmitButton|useForm|optionalText|requiredText)\b/

/** Whether a file needs the form parts at once, by itself or by another one; an index.ts only passes on what others define. */
function needsForms(id: string, graph: { getModuleInfo: (id: string) => Rolldown.ModuleInfo | null }) {
  const seen = new Set<string>()
  const looks = (file: string): boolean => {
    if (seen.has(file) || /\/node_modules\/|\/index\.ts$/.test(file)) return formParts.test(file)
    seen.add(file)
    const info = graph.getModuleInfo(file)
    return formNames.test(info?.code ?? '') || (info?.importedIds ?? []).some(looks)
  }
  return looks(id)
}

/** Lessons, checklists and labels with codes share these: no other screen waits for them. */
const ofFewScreens = /\/(dompurify|core\/(unsent|documents\/(labels|codePages)))\b/
const inAllScreens = (id: string) =>
  /\/(node_modules|src\/core|src\/auth)\//.test(id) && !formParts.test(id) && !ofFewScreens.test(id)

export default defineConfig({
  plugins: [
    react(),
    tailwind(),
    buildInfo(),
    placeTexts(),
    packTexts(),
    startPage(),
    signInPage(),
    lostScript(),
    guestPages(),
    serviceWorker(),
    compress(),
    sizes(),
  ],
  resolve: { alias },
  build: {
    outDir: 'dist/web',
    emptyOutDir: true,
    target: 'es2022',
    // what writes PDF files is larger than all else, and comes only with the first document
    chunkSizeWarningLimit: 900,
    rolldownOptions: {
      // rooms know each other by their index.ts, which closes circles between files that the groups below keep apart
      onLog: (level, log, pass) => log.code === 'INEFFECTIVE_CHUNK_OPTIMIZATION' || pass(level, log),
      // an index.ts only passes on what other files define: a page then loads the parts that it takes and no others
      treeshake: { moduleSideEffects: [{ test: /\/src\/.*\/index\.ts$/, sideEffects: false }] },
      output: {
        codeSplitting: {
          groups: [
            // the Polish texts in files of their own, which a new version seldom changes
            {
              debugName: 'texts',
              name: (id) => {
                const room = /\/src\/(\w+)\/.*texts\.ts$/.exec(id)?.[1]
                return room && (/^(core|auth)$/.test(room) ? 'texts' : `texts-${room}`)
              },
              test: /\/texts\.ts$/,
              priority: 3,
            },
            // what every page starts with, and what most screens share: one file each, not dozens of small ones. What
            // only rooms share comes with their screens
            { name: 'start', tags: ['$initial'], priority: 2 },
            // long lists of countries or towns come with the fields that offer them
            { name: 'reference', test: /\/reference\//, entriesAware: true, priority: 2 },
            // QR codes are drawn on few screens, and on none at first sight
            { name: 'codes', test: /\/(qrcode|dijkstrajs|core\/documents\/codeDrawing)\b/, priority: 2 },
            { name: 'common', test: inAllScreens, minShareCount: 2, priority: 2 },
            // only pages with a form need what checks its entries
            { name: 'forms', test: formParts, priority: 1 },
            // the first page shares with what opens over it, and not with screens that bring the texts of other rooms
            { name: 'dashboard', test: /\/src\/reports\/home\//, minShareCount: 2, priority: 1 },
            // what the till shares with its own dialogs and reports: it starts in the morning, before a queue
            { name: 'till', test: /\/src\/pos\/(sale|shifts|terminals)\//, minShareCount: 2, priority: 1 },
            // of the rest, what the same screens need. Larger files would be fewer, but bring each screen what others need, and
            // the texts of their rooms
            {
              debugName: 'shared',
              name: (id, context) => (needsForms(id, context) ? 'shared-forms' : 'shared'),
              minShareCount: 2,
              entriesAware: true,
              entriesAwareMergeThreshold: 2000,
            },
          ],
        },
      },
    },
  },
  server: {
    proxy: {
      '^/(data|auth|storage|functions|realtime)/v1\\b': {
        target: `http://localhost:${process.env.PORT ?? 4700}`,
        ws: true,
      },
    },
  },
})
