import { type Plugin, type ResolvedConfig, type Rolldown, runnerImport } from 'vite'
import type * as Finished from '../../src/auth/entry/finishedPage.tsx'
import { withoutSheets } from './withoutSheets.ts'

/** The files of the screen that takes its place, with all that they need. */
function filesOf(screen: string, bundle: Rolldown.OutputBundle): string[] {
  const found = new Set<string>()
  const follow = (name: string) => {
    const file = bundle[name]
    if (file?.type !== 'chunk' || file.isEntry || found.has(name)) return
    found.add(name)
    for (const imported of file.imports) follow(imported)
  }
  for (const file of Object.values(bundle))
    if (file.type === 'chunk' && file.facadeModuleId?.endsWith(screen)) follow(file.fileName)
  return [...found]
}

/** Shows the page where somebody comes to sign in, and keeps the last press until the application can follow it. */
const script = (files: string[]) => `
  if (location.pathname === '/auth') (function () {
    ${JSON.stringify(files)}.forEach(function (file) {
      document.head.appendChild(Object.assign(document.createElement('link'), { rel: 'preload', as: 'script', crossOrigin: '', href: '/' + file }))
    })
    try {
      // what else the page says then would move the form
      if (location.search || location.hash || localStorage.getItem('pos_sales_wait')) return
      // whoever is signed in goes on, and shall not begin to type
      if (Object.keys(localStorage).some(function (key) { return key.indexOf('kelmora-session-') === 0 })) return
    } catch (blocked) {
      return
    }
    var place = document.createElement('div')
    place.innerHTML = document.getElementById('sign-in').textContent
    var page = place.firstElementChild
    var settings = JSON.parse(document.getElementById('settings').textContent)
    var support = page.querySelector('[data-support]')
    var link = document.createElement('a')
    link.className = 'font-semibold underline'
    link.href = settings.SUPPORT_EMAIL ? 'mailto:' + settings.SUPPORT_EMAIL : '/kontakt'
    link.textContent = settings.SUPPORT_EMAIL || support.textContent
    support.replaceChildren(link)
    if (!settings.GOOGLE_SIGN_IN) page.querySelector('[data-google]').remove()
    function keep(button) {
      var before = page.querySelector('[aria-busy]')
      if (before) before.removeAttribute('aria-busy')
      if (button) button.setAttribute('aria-busy', 'true')
    }
    page.addEventListener('click', function (event) {
      var button = event.target.closest('[type="button"]')
      if (button) keep(button)
    })
    page.addEventListener('submit', function (event) {
      event.preventDefault()
      keep(page.querySelector('[type="submit"]'))
    })
    // whoever corrects what he sent will press again
    page.addEventListener('input', function () {
      keep()
    })
    page.setAttribute('data-early', '')
    document.getElementById('root').appendChild(page)
  })()
`

/** A browser in which nobody has been. */
const newBrowser = { localStorage: { getItem: () => null, setItem: () => undefined } }

/** Puts the finished sign-in page into the document. */
export function signInPage(): Plugin {
  let config: ResolvedConfig
  return {
    name: 'sign-in-page',
    apply: 'build',
    configResolved: (resolved) => void (config = resolved),
    async transformIndexHtml(_, { bundle = {} }) {
      Object.assign(globalThis, newBrowser)
      // the page is drawn with all that a server may offer, and the script takes away what this one does not
      process.env.VITE_GOOGLE_SIGN_IN = 'on'
      const { module } = await runnerImport<typeof Finished>('/src/auth/entry/finishedPage.tsx', {
        configFile: false,
        plugins: [withoutSheets],
        define: config.define ?? {},
        resolve: { alias: config.resolve.alias },
      })
      return [
        // only text as long as nobody needs it: a till that starts has no time to read it
        {
          tag: 'script',
          attrs: { id: 'sign-in', type: 'application/xhtml+xml' },
          children: module.finishedPage(),
          injectTo: 'body',
        },
        { tag: 'script', children: script(filesOf('/src/auth/Auth.tsx', bundle)), injectTo: 'body' },
      ]
    },
  }
}
