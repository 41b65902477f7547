import tailwind from '@tailwindcss/vite'
import { defineConfig } from 'vite'
import { publicSite, siteFiles } from './platform/build/publicSite.ts'
import { alias } from './vite.config.ts'

/** The public site, apart from the application. `npx vite --config vite.site.config.ts` shows it with live changes. */
export default defineConfig({
  plugins: [tailwind(), publicSite()],
  // while one develops, icons come from there; in the build they are the application's
  publicDir: process.argv.includes('build') ? false : 'public',
  appType: 'custom',
  resolve: { alias },
  build: {
    outDir: 'dist/site',
    assetsDir: 'site',
    emptyOutDir: true,
    target: ['es2020', 'safari15.4'],
    // what knows cascade layers knows `:is()`, too; written for others, it would change which rule wins
    cssTarget: ['chrome99', 'safari15.4'],
    modulePreload: { polyfill: false },
    assetsInlineLimit: 0,
    // writing the documents is all that this build does: nobody needs to hear that it takes the time
    rolldownOptions: { input: siteFiles(), checks: { pluginTimings: false } },
  },
})
