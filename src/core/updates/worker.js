// The service worker: it keeps the files of its build, so that the application starts without a network. It answers nothing
// that belongs to the backend.
/* global FILES, PRECACHE_NAME_MARKER, APPLICATION_ADDRESSES, START_PAGE -- the build and the server write them in front of this text */

const cacheName = `${PRECACHE_NAME_MARKER}-${START_PAGE.release}`
const olderKept = 2

const isNamedByContent = (path) => path.startsWith('/assets/')

const kept = async (path) =>
  (await (await caches.open(cacheName)).match(path, { ignoreVary: true })) ??
  (isNamedByContent(path) ? await caches.match(path, { ignoreVary: true }) : undefined)

async function keep(cache, path) {
  const known = await kept(path)
  if (!known) {
    const answer = await fetch(path, { cache: isNamedByContent(path) ? 'default' : 'no-cache', priority: 'low' })
    // the page at which a wifi wants to be signed in to comes for every file, and would be kept as that
    const isPage = answer.headers.get('content-type')?.startsWith('text/html')
    if (!answer.ok || isPage) throw new Error(`${path} is gone: a newer build must have replaced it`)
    await cache.put(path, answer)
  } else if (!(await cache.match(path))) await cache.put(path, known)
}

async function install() {
  const cache = await caches.open(cacheName)
  const paths = FILES.values()
  const lane = async () => {
    for (const path of paths) await keep(cache, path)
  }
  // two at a time: the page itself is asking the same server
  await Promise.all([lane(), lane()])
  await self.skipWaiting()
}

async function activate() {
  const others = (await caches.keys()).filter((name) => name.includes(PRECACHE_NAME_MARKER) && name !== cacheName)
  // pages of the builds before may be open for long, with a sale or a form in progress, and still ask for their files
  await Promise.all(others.slice(0, -olderKept).map((name) => caches.delete(name)))
  await self.clients.claim()
}

// what guests and visitors open are pages of their own, and the links of e-mails lead to the backend: /auth/v1/…
const isPageOfApplication = (path) =>
  !/^\/\w+\/v1\//.test(path) && APPLICATION_ADDRESSES.some((start) => path === start || path.startsWith(`${start}/`))

const startPage = () => new Response(START_PAGE.text, { headers: START_PAGE.headers })

self.addEventListener('install', (event) => event.waitUntil(install()))
self.addEventListener('activate', (event) => event.waitUntil(activate()))
self.addEventListener('message', ({ ports }) => ports[0].postMessage(START_PAGE.release))
self.addEventListener('fetch', (event) => {
  const { request } = event
  const { origin, pathname } = new URL(request.url)
  if (request.method !== 'GET' || origin !== self.location.origin) return
  if (request.mode === 'navigate') {
    if (isPageOfApplication(pathname)) event.respondWith(startPage())
    // a till that opens the site's first page without a network wants to sell
    else if (pathname === '/') event.respondWith(fetch(request).catch(startPage))
  } else if (isNamedByContent(pathname) || FILES.includes(pathname))
    event.respondWith(kept(pathname).then((answer) => answer ?? fetch(request)))
})
