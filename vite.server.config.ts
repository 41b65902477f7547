import { defineConfig } from 'vite'
import { alias } from './vite.config.ts'

/** The backend as one folder of plain modules; what npm installed stays where it is. */
export default defineConfig({
  publicDir: false,
  resolve: { alias },
  build: {
    ssr: true,
    outDir: 'dist/backend',
    emptyOutDir: true,
    target: 'node20',
    rolldownOptions: { input: { server: 'platform/backend/server.ts', beside: 'platform/backend/beside/process.ts' } },
  },
})
