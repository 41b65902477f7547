import { renderToStaticMarkup } from 'react-dom/server'
import { ChatLauncher, isChatOffered } from '../chat/ChatLauncher'
import { type Building, BuildingContext, type BuiltFiles } from './building'
import { ConsentQuestion } from './consent/ConsentQuestion'
import { robots, sitemap } from './crawlers'
import type { SitePage } from './page'
import { escapeHtml, jsonInScript, scriptSettings, setting, unguardedSettings } from './settings'

const found = import.meta.glob<readonly SitePage[]>('/src/public/**/pages.tsx', { eager: true, import: 'default' })

export const pages = Object.values(found).flat()

const fileOf = (path: string) => `${path === '/' ? 'index' : path.slice(1)}.html`

// browsers that can fetch a page while the finger is still on its way to the link
const speculation = {
  prefetch: [
    {
      where: { and: [{ href_matches: '/*' }, { not: { href_matches: ['/auth*', '/r/*', '/dashboard*'] } }] },
      eagerness: 'moderate',
    },
  ],
}

/** A till or a phone with the native shell has no use for the home page. */
const shellsStart = `<script>if ((window.kelmoraShell || { platform: 'desktop' }).platform !== 'desktop') location.replace('/dashboard')</script>`

const headOf = ({ files, head, styles, scripts }: Building) => [
  '<meta charset="utf-8">',
  '<meta name="viewport" content="width=device-width, initial-scale=1">',
  ...head.filter((tag) => tag.startsWith('<title')),
  '<meta name="author" content="Kelmora">',
  '<meta name="robots" content="index, follow">',
  '<link rel="manifest" href="/manifest.webmanifest">',
  '<meta name="theme-color" content="#f1efea">',
  '<meta name="mobile-web-app-capable" content="yes">',
  '<meta name="apple-mobile-web-app-capable" content="yes">',
  '<meta name="apple-mobile-web-app-title" content="Kelmora">',
  '<link rel="apple-touch-icon" href="/apple-touch-icon.png">',
  '<link rel="icon" href="/icon.svg" type="image/svg+xml">',
  ...[...styles].map(files.style),
  ...[...scripts].map((name) => `<script type="module" src="${escapeHtml(files.script(name))}"></script>`),
  ...head.filter((tag) => !tag.startsWith('<title')),
  `<script type="application/json" id="settings">${jsonInScript(
    Object.fromEntries(scriptSettings.map((name) => [name, setting(name)])),
  )}</script>`,
  `<script type="speculationrules">${jsonInScript(speculation)}</script>`,
]

/** Polish lines do not end with a single letter, nor between a number and its unit. */
const bindWords = (html: string) =>
  html.replace(/>[^<>]+/g, (text) =>
    text
      .replace(/(?<=[\s>(„])([aiouwz]) (?=\S)/gi, '$1\u00A0')
      .replace(/(?<=\d) (?=(?:zł|°C|kg|g|l|min)(?![\p{L}\d]))/gu, '\u00A0'),
  )

/** The whole document of a page, with marks where the server writes the settings. */
export function renderPage({ path, page, needs = [], isInternal }: SitePage, files: BuiltFiles): string {
  const building: Building = {
    files,
    head: path === '/' ? [shellsStart] : [],
    styles: new Set(['frame/site.css']),
    scripts: new Set(isInternal ? [] : ['frame/frame.script.ts']),
  }
  const written = bindWords(
    renderToStaticMarkup(
      <BuildingContext value={building}>
        {page}
        {isChatOffered(path) && <ChatLauncher />}
        {!isInternal && <ConsentQuestion />}
      </BuildingContext>,
    ),
  )
  // React asks for the first pictures in front of all else
  const [, first = '', body] = /^((?:<link rel="preload"[^>]*>)*)(.*)$/s.exec(written)!
  const html = [
    '<!doctype html>',
    '<html lang="pl">',
    `<head>${[...headOf(building), first].filter(Boolean).join('\n')}</head>`,
    `<body class="s-site">${body}</body>`,
    '</html>',
  ].join('\n')
  const unguarded = unguardedSettings(html, needs)
  if (unguarded.length > 0) throw new Error(`${path}: ${unguarded.join(', ')} may be missing and must stand in <IfSet>`)
  return html
}

/** All documents by their file names, with what crawlers read. */
export function renderSite(files: BuiltFiles): Map<string, string> {
  const paths = pages.map(({ path }) => path)
  const twice = paths.filter((path, index) => paths.indexOf(path) !== index)
  if (twice.length > 0) throw new Error(`Two pages have the same address: ${twice.join(', ')}`)
  return new Map([
    ...pages.map((page) => [fileOf(page.path), renderPage(page, files)] as const),
    ['sitemap.xml', sitemap(pages)],
    ['robots.txt', robots],
  ])
}
