import { fileURLToPath } from 'node:url'
import tailwind from '@tailwindcss/vite'
import react from '@vitejs/plugin-react'
import { defineConfig } from 'vite'
import { buildInfo } from './platform/build/buildInfo.ts'
import { compress } from './platform/build/compress.ts'

const here = (path: string) => fileURLToPath(new URL(path, import.meta.url))

export const alias = { '@': here('./src'), '#backend': here('./platform/backend') }

export default defineConfig({
  plugins: [react(), tailwind(), buildInfo(), compress()],
  resolve: { alias },
  build: { outDir: 'dist/web', emptyOutDir: true, target: 'es2022' },
  server: { proxy: { '/api': { target: `http://localhost:${process.env.PORT ?? 4700}`, ws: true } } },
})
