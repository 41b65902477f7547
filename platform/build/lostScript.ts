import type { Plugin } from 'vite'

/** Stands in the page itself, so it speaks to the oldest browsers and needs nothing that could be missing. */
const script = `
  window.addEventListener('error', function (event) {
    var place = document.getElementById('root') || document.getElementById('page')
    var source = event.target && event.target.tagName
    // a picture is not the page, and a fault after the page was drawn is not its end: a guest may have chosen dishes by then.
    // A form that came with the page leads nowhere without it
    if (!place || (source && source !== 'SCRIPT') || place.querySelector(':scope > :not(output):not([data-early])')) return
    var texts = {
      pl: ['Nie udało się wczytać tej strony. Sprawdź połączenie z internetem.', 'Spróbuj ponownie'],
      uk: ['Не вдалося завантажити цю сторінку. Перевірте з’єднання з інтернетом.', 'Спробувати ще раз'],
      en: ['This page could not be loaded. Check your internet connection.', 'Try again'],
    }
    var said = texts[(navigator.language || 'pl').slice(0, 2).toLowerCase()] || texts.en
    var text = document.createElement('p')
    text.textContent = said[0]
    var again = document.createElement('button')
    again.type = 'button'
    again.textContent = said[1]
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
export const lostScript = () =>
  ({
    name: 'lost-script',
    transformIndexHtml: () => [{ tag: 'script', children: script, injectTo: 'head-prepend' }],
  }) satisfies Plugin
