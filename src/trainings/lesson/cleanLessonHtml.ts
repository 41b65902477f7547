import createPurifier from 'dompurify'

/** The players that a text may hold: nothing else is ever opened inside the page. */
const PLAYER = /^https:\/\/www\.youtube(-nocookie)?\.com\/embed\/[\w-]+(\?[\w=&-]*)?$/
const ALIGNED = /^\s*text-align:\s*(left|center|right|justify)\s*;?\s*$/

const purifier = createPurifier(window)

purifier.addHook('uponSanitizeElement', (node, { tagName }) => {
  if (tagName === 'iframe' && !PLAYER.test((node as Element).getAttribute('src') ?? ''))
    node.parentNode?.removeChild(node)
})
purifier.addHook('uponSanitizeAttribute', (_, attribute) => {
  if (attribute.attrName === 'style') attribute.keepAttr = ALIGNED.test(attribute.attrValue)
})
purifier.addHook('afterSanitizeAttributes', (node) => {
  const set = (attributes: Record<string, string>) => {
    for (const [name, value] of Object.entries(attributes)) node.setAttribute(name, value)
  }
  // the lesson stays open behind whatever it links to
  if (node.tagName === 'A') set({ target: '_blank', rel: 'noopener noreferrer' })
  if (node.tagName === 'IMG') set({ loading: 'lazy' })
  if (node.tagName === 'IFRAME')
    set({
      allow: 'accelerometer; autoplay; clipboard-write; encrypted-media; gyroscope; picture-in-picture',
      allowfullscreen: '',
      loading: 'lazy',
      // the player refuses to play for an unknown page
      referrerpolicy: 'strict-origin-when-cross-origin',
    })
})

const words = (text: string) => text.split(' ')

/** What the editor can write, and nothing that runs: whoever reads a lesson trusts everybody who may write one. */
export const cleanLessonHtml = (html: string): string =>
  purifier.sanitize(html, {
    ALLOWED_TAGS: words(
      'p br h1 h2 h3 strong b em i u s mark ul ol li blockquote pre code hr a img div iframe span #text',
    ),
    ALLOWED_ATTR: words('href src alt title style start data-file'),
    ALLOW_DATA_ATTR: false,
    ALLOW_ARIA_ATTR: false,
  })
