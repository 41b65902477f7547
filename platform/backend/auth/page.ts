/*
 * Builds the small HTML pages a browser shows around an e-mailed link: one that hands a key on by
 * a form, and one that tells how it ended. Both pick their wording by language and go through the
 * same frame, which escapes the title but takes the content as finished markup.
 */
import { escapeHtml, type Language } from '../mail/letter'

/** A small page of the sign-in service itself, for somebody who comes from an e-mail. */
export function page(language: Language, title: string, content: string): string {
  // The content goes in unescaped because it carries tags, so a caller must escape each value it
  // puts there, as both pages below do. The no-referrer rule keeps this page's own address from
  // being passed on when the browser leaves it.
  return `<!doctype html>
<html lang="${language}">
<head>
<meta charset="utf-8"><meta name="viewport" content="width=device-width, initial-scale=1">
<meta name="referrer" content="no-referrer"><title>${escapeHtml(title)}</title>
<style>
body{margin:0;min-height:100vh;display:grid;place-items:center;background:#f1efea;color:#23201b;font:16px/24px Roboto,system-ui,sans-serif}
main{max-width:26rem;margin:1rem;padding:1.75rem;border-radius:.625rem;background:#fff}
h1{margin:0 0 .75rem;font-size:1.375rem;line-height:1.75rem}p{margin:0 0 1.25rem}label{display:grid;gap:.25rem;margin:0 0 1rem;font-weight:600}
input{min-height:2.75rem;padding:0 .75rem;border:1px solid #8a8478;border-radius:.375rem;font:inherit}
button,a{display:inline-block;min-height:2.75rem;padding:0 1.25rem;border:0;border-radius:.375rem;background:#2b5934;color:#fff;font:600 1rem/2.75rem Roboto,system-ui,sans-serif;text-decoration:none;cursor:pointer}
:focus-visible{outline:3px solid #2b5934;outline-offset:2px}
</style>
</head>
<body><main><h1>${escapeHtml(title)}</h1>
${content}
</main></body>
</html>
`
}

/**
 * Each language needs the same keys, and an outcome needs a pair: its own name for the heading and
 * that name with "More" for the paragraph.
 */
const texts = {
  pl: {
    opening: 'Otwieram Kelmorę…',
    go: 'Dalej',
    stale: 'Ten link już nie działa',
    staleMore: 'Został użyty albo stracił ważność. Na stronie logowania możesz poprosić o nowy.',
    changed: 'Adres e-mail został zmieniony',
    changedMore: 'Od teraz loguj się nowym adresem.',
    signIn: 'Przejdź do Kelmory',
  },
  en: {
    opening: 'Opening Kelmora…',
    go: 'Continue',
    stale: 'This link no longer works',
    staleMore: 'It was used or has expired. You can ask for a new one on the sign-in page.',
    changed: 'Your e-mail address was changed',
    changedMore: 'From now on, sign in with the new address.',
    signIn: 'Go to Kelmora',
  },
  uk: {
    opening: 'Відкриваю Kelmora…',
    go: 'Далі',
    stale: 'Це посилання вже не діє',
    staleMore: 'Його використано або термін його дії минув. На сторінці входу можна попросити нове.',
    changed: 'Електронну адресу змінено',
    changedMore: 'Відтепер входьте з новою адресою.',
    signIn: 'Перейти до Kelmora',
  },
}

/** Mail programs open links to look at them; only the form that the page sends uses the link up. */
export const openingPage = (language: Language, key: string) =>
  page(
    language,
    texts[language].opening,
    `<form method="post"><input type="hidden" name="key" value="${escapeHtml(key)}"><button>${texts[language].go}</button></form>
<script>document.forms[0].submit()</script>`,
  )

/**
 * For "stale" the heading is texts.stale and the paragraph texts.staleMore. Escaping only keeps
 * the address inside its attribute; where it leads is settled by the caller.
 */
export const outcomePage = (language: Language, outcome: 'stale' | 'changed', address: string) =>
  page(
    language,
    texts[language][outcome],
    `<p>${texts[language][`${outcome}More`]}</p><a href="${escapeHtml(address)}">${texts[language].signIn}</a>`,
  )
