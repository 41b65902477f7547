import tailwind from '@tailwindcss/vite'
import react from '@vitejs/plugin-react'
import { defineConfig } from 'vite'
import { compress } from './platform/build/compress.ts'
import { alias } from './vite.config.ts'

/** The pages that guests open from a table's code, apart from the staff's application: a phone loads nothing else. */
export default defineConfig({
  plugins: [react(), tailwind(), compress()],
  publicDir: false,
  resolve: { alias },
  build: {
    outDir: 'dist/guest',
    emptyOutDir: true,
    // people do not renew their phones for a restaurant
    target: ['es2020', 'safari15.4'],
    rolldownOptions: { input: 'menu.html' },
  },
})
