import { defineConfig } from 'vite'
import { alias } from './vite.config.ts'

/** The till's window as one file that a restaurant's computer fetches from the server: it needs Node.js and nothing else. */
export default defineConfig({
  publicDir: false,
  resolve: { alias },
  ssr: { noExternal: true },
  build: {
    ssr: true,
    // beside the application, which is built before and does not keep it for times without a network
    outDir: 'dist/web',
    emptyOutDir: false,
    target: 'node20',
    rolldownOptions: {
      input: { till: 'platform/native/till/main.ts' },
      output: { entryFileNames: '[name].js', codeSplitting: false },
    },
  },
})
