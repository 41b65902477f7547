import type { Plugin } from 'vite'

/** Parts of the application bring their own sheets; while pages are written, there is nothing to do with them. */
export const withoutSheets: Plugin = {
  name: 'without-sheets',
  enforce: 'pre',
  resolveId: (id) => (id.endsWith('.css') ? '\0no-sheet' : null),
  load: (id) => (id === '\0no-sheet' ? '' : null),
}
