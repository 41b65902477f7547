import tailwind from '@tailwindcss/vite'
import react from '@vitejs/plugin-react'
import { defineConfig } from 'vite'
import { compress } from './platform/build/compress.ts'
import { lostScript } from './platform/build/lostScript.ts'
import { alias } from './vite.config.ts'

/**
 * The pages that guests open from a code, apart from the staff's application: a phone loads nothing else. The mode names the
 * page; the menu's comes first.
 */
export default defineConfig(({ mode }) => ({
  plugins: [react(), tailwind(), lostScript(), compress()],
  publicDir: false,
  resolve: { alias },
  build: {
    outDir: 'dist/guest',
    emptyOutDir: mode === 'menu',
    // people do not renew their phones for a restaurant
    target: ['es2020', 'safari15.4'],
    // what knows cascade layers knows `:is()`, too; written for others, it would change which rule wins
    cssTarget: ['chrome99', 'safari15.4'],
    // each page in files of its own
    rolldownOptions: { input: `${mode}.html` },
  },
}))
