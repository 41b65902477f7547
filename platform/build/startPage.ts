import type { Plugin } from 'vite'

const asScript = 'rel="preload" as="script"'

/** Polish and English text: it would else be laid out twice, before and after they come. */
const firstFonts = /\/roboto-(latin-wdth-normal|polish)-[^/]*\.woff2$/

/**
 * What makes the application start sooner on a weak device. Chromium keeps the compiled code of modules, but reads it at the
 * next start only for what was asked for as a script; and it keeps only what it compiled before it drew anything, unless the
 * file asks for all of it to be compiled at once.
 */
export function startPage(): Plugin {
  return {
    name: 'start-page',
    apply: 'build',
    transform: {
      filter: { id: /vite\/preload-helper/ },
      handler(code) {
        const relation = /const scriptRel = .*?;/
        if (!relation.test(code)) this.error('The links to files that a screen needs are written in another way now')
        return code.replace(relation, `const scriptRel = 'preload';`)
      },
    },
    generateBundle: {
      order: 'post',
      handler(_, bundle) {
        for (const file of Object.values(bundle))
          if (file.type === 'chunk') file.code = `//# allFunctionsCalledOnLoad\n${file.code}`
      },
    },
    transformIndexHtml: {
      order: 'post',
      handler: (page, { bundle = {} }) => ({
        html: page
          .replaceAll('rel="modulepreload"', asScript)
          .replace(
            /(\s*)<script type="module" crossorigin src="([^"]+)"/,
            `$1<link ${asScript} crossorigin href="$2">$&`,
          ),
        tags: Object.keys(bundle)
          .map((name) => `/${name}`)
          .filter((href) => firstFonts.test(href))
          .map((href) => ({
            tag: 'link',
            attrs: { rel: 'preload', as: 'font', type: 'font/woff2', crossorigin: true, href },
            injectTo: 'head',
          })),
      }),
    },
  }
}
