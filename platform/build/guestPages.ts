import type { Plugin } from 'vite'

/** While one develops, guests' addresses lead to their own page, as the server does it for the built one. */
export function guestPages(): Plugin {
  return {
    name: 'guest-pages',
    apply: 'serve',
    configureServer(server) {
      server.middlewares.use((request, _, next) => {
        if (request.url?.startsWith('/menu/')) request.url = '/menu.html'
        if (/^\/loyalty\/(?!auth-callback)/.test(request.url ?? '')) request.url = '/loyalty.html'
        if (request.url?.startsWith('/f/')) request.url = '/rate.html'
        next()
      })
    },
  }
}
