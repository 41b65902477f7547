// What a build cannot know of the deployment that it will serve. Pages write marks in its place; the server fills them in.

/** Who runs the deployment, and how one reaches him. */
export const companySettings = [
  'COMPANY_NAME',
  'COMPANY_ADDRESS',
  'COMPANY_NIP',
  'COMPANY_KRS',
  'SUPPORT_PHONE',
  'SUPPORT_HOURS',
  'SUPPORT_EMAIL',
] as const

/** `PICTURES_URL` may be empty, `SITE_ORIGIN` never is; the others are left out with their sentence where they are not set. */
export const siteSettings = [
  'SITE_ORIGIN',
  'PICTURES_URL',
  ...companySettings,
  'COMPARED_PRODUCT_1',
  'COMPARED_PRODUCT_1_PATH',
  'COMPARED_PRODUCT_1_FACTS',
  'COMPARED_PRODUCT_2',
  'COMPARED_PRODUCT_2_PATH',
  'COMPARED_PRODUCT_2_FACTS',
] as const

/** What the pages' scripts read by `productSetting`, as the application does. */
export const scriptSettings = [
  'BACKEND_URL',
  'PRODUCT_WEB_DOMAIN',
  'ANALYTICS_TAG_HOST',
  'AD_PIXEL_HOST',
  'BOT_CHALLENGE_SITE_KEY',
  'BOT_CHALLENGE_SCRIPT_URL',
  'SALES_ASSISTANT',
] as const

export type SiteSetting = (typeof siteSettings)[number] | (typeof scriptSettings)[number]
export type SiteSettings = Partial<Record<SiteSetting, string>>

// characters that no text holds, and that neither HTML nor JSON writes in another way
const OPEN = '\uE000'
const CLOSE = '\uE001'
const mark = (text: string) => OPEN + text + CLOSE

/** A setting's place inside a text, an attribute or structured data. */
export const setting = (name: SiteSetting) => mark(name)

/** Marks around what needs all of the settings `names`, and one at least of `anyOf`. */
export const ifSetMarks = (names: readonly SiteSetting[], anyOf: readonly SiteSetting[] = []) => ({
  start: mark(`?${[...names, ...(anyOf.length ? [anyOf.join('|')] : [])].join(' ')}`),
  otherwise: mark(':'),
  end: mark('/'),
})

const signs: Record<string, string> = { '&': '&amp;', '<': '&lt;', '>': '&gt;', '"': '&quot;', "'": '&#39;' }
export const escapeHtml = (text: string) => text.replace(/[&<>"']/g, (sign) => signs[sign]!)

/** JSON inside a script element, which ends at the first `</script`. */
export const jsonInScript = (value: unknown) => JSON.stringify(value).replaceAll('<', '\\u003c')

function fillText(text: string, settings: SiteSettings, escape: (value: string) => string): string {
  const [first = '', ...pieces] = text.split(OPEN)
  let filled = first
  const shown: boolean[] = []
  for (const piece of pieces) {
    const end = piece.indexOf(CLOSE)
    const name = piece.slice(0, end)
    if (name.startsWith('?')) {
      const isSetHere = (each: string) => settings[each as SiteSetting]
      shown.push(
        name
          .slice(1)
          .split(' ')
          .every((needed) => needed.split('|').some(isSetHere)),
      )
    } else if (name === ':') shown.push(!shown.pop())
    else if (name === '/') shown.pop()
    else if (shown.every(Boolean)) filled += escape(settings[name as SiteSetting] ?? '')
    if (shown.every(Boolean)) filled += piece.slice(end + 1)
  }
  return filled
}

/** The settings that a text needs: those that stand outside of what may be left out of it. */
export const settingsIn = (text: string): SiteSetting[] =>
  [...text.replace(/\uE000\?[^]*?\uE000\/\uE001/g, '').matchAll(/\uE000([A-Z_0-9]+)\uE001/g)].map(
    ([, name]) => name as SiteSetting,
  )

const isSet = (text: string, settings: SiteSettings) => settingsIn(text).every((name) => settings[name] !== undefined)

/** Leaves out each entry that needs a missing setting, and a record of which only its kind would remain. */
function fillData(value: unknown, settings: SiteSettings): unknown {
  if (typeof value === 'string') return isSet(value, settings) ? fillText(value, settings, String) : undefined
  if (Array.isArray(value)) return value.map((each) => fillData(each, settings)).filter((each) => each !== undefined)
  if (value === null || typeof value !== 'object') return value
  const entries = Object.entries(value)
  const filled = entries.map(([key, each]) => [key, fillData(each, settings)]).filter(([, each]) => each !== undefined)
  const isOnlyKind = filled.length < entries.length && filled.every(([key]) => key === '@type')
  return isOnlyKind ? undefined : Object.fromEntries(filled)
}

const data = /(<script type="application\/(?:ld\+)?json"[^>]*>)(.*?)(?=<\/script>)/gs

/** The finished document. */
export function fillIn(document: string, settings: SiteSettings): string {
  const withData = document.replace(
    data,
    (_, tag: string, json: string) => tag + jsonInScript(fillData(JSON.parse(json), settings) ?? {}),
  )
  // a telephone number is written in groups, and dialled without them
  return fillText(withData, settings, escapeHtml).replace(/"tel:[^"]*"/g, (number) => number.replace(/\s/g, ''))
}

const alwaysThere = ['SITE_ORIGIN', 'PICTURES_URL']

/** Settings that may be missing and yet stand outside of `IfSet`: their sentence would end in nothing. */
export function unguardedSettings(document: string, needs: readonly SiteSetting[] = []): string[] {
  const known: string[][] = []
  const found: string[] = []
  for (const [, name = ''] of document.replace(data, '').matchAll(/\uE000([^\uE001]*)\uE001/g))
    if (name.startsWith('?')) known.push(name.slice(1).split(' '))
    else if (name === ':') known.splice(-1, 1, [])
    else if (name === '/') known.pop()
    else if (!known.flat().concat(alwaysThere, needs).includes(name)) found.push(name)
  return found
}
