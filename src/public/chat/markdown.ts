import { micromark } from 'micromark'
import { gfmAutolinkLiteral, gfmAutolinkLiteralHtml } from 'micromark-extension-gfm-autolink-literal'
import { gfmTable, gfmTableHtml } from 'micromark-extension-gfm-table'

/** An answer as it is shown. HTML in it stays text, and pictures are left out: nobody's page asks for what a model names. */
export function writeAnswer(markdown: string): DocumentFragment {
  const template = document.createElement('template')
  template.innerHTML = micromark(markdown, {
    extensions: [gfmTable(), gfmAutolinkLiteral()],
    htmlExtensions: [gfmTableHtml(), gfmAutolinkLiteralHtml()],
  })
  for (const picture of template.content.querySelectorAll('img')) picture.remove()
  for (const link of template.content.querySelectorAll('a'))
    if (link.origin !== window.location.origin) Object.assign(link, { target: '_blank', rel: 'noopener' })
  return template.content
}
