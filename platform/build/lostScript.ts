import type { Plugin } from 'vite'

/** Stands in the page itself, so it speaks to the oldest browsers and needs nothing that could be missing. */
const script = `
  window.addEventListener('error', function (event) {
    var lost = event.target && event.target.tagName === 'SCRIPT'
    var place = document.getElementById('root') || document.getElementById('page')
    // a fault after the page was drawn is not its end
    if (!place || (!lost && place.querySelector(':scope > :not(output)'))) return
    var text = document.createElement('p')
    text.textContent = 'Nie udało się wczytać tej strony. Sprawdź połączenie z internetem.'
    var again = document.createElement('button')
    again.type = 'button'
    again.textContent = 'Spróbuj ponownie'
    again.style.cssText = 'min-height:44px;margin-top:16px;padding:0 20px;font:inherit'
    again.onclick = function () { location.reload() }
    var notice = document.createElement('div')
    notice.setAttribute('role', 'alert')
    notice.style.cssText = 'margin:35vh auto 0;padding:0 16px;max-width:26em;font:16px/1.5 sans-serif;text-align:center'
    notice.appendChild(text)
    notice.appendChild(again)
    place.textContent = ''
    place.appendChild(notice)
  }, true)
`

/** A page whose code does not come is white; this one says so and offers to try again. */
export const lostScript = (): Plugin => ({
  name: 'lost-script',
  transformIndexHtml: () => [{ tag: 'script', children: script, injectTo: 'head-prepend' }],
})
