import { createHash } from 'node:crypto'
import type { Settings } from '../settings'

/** A script that stands in the page itself. What only holds data is never run. */
const inside = /<script(?![^>]*\s(?:src=|type="application\/))[^>]*>(.*?)<\/script>/gs

/** Loaded once a visitor allows it; the operator may turn both on at any time. */
const measuring = {
  ANALYTICS_TAG_HOST: 'https://www.googletagmanager.com',
  AD_PIXEL_HOST: 'https://connect.facebook.net',
}

/**
 * Names the scripts that a page may run: the server's own, those inside the page by their hash, and the few services that the
 * product loads. Whatever else gets into a page stays text. Documents are read with decoders that are no JavaScript.
 */
export function scriptPolicy({ get }: Pick<Settings, 'get'>) {
  const services = [
    get('BOT_CHALLENGE_SCRIPT_URL'),
    ...Object.entries(measuring).map(([name, usual]) => get(name) ?? usual),
  ]
  const origins = services.flatMap((address) => (address && URL.canParse(address) ? [new URL(address).origin] : []))
  return (html = ''): string => {
    const hashes = [...html.matchAll(inside)].map(
      ([, script]) => `'sha256-${createHash('sha256').update(script!).digest('base64')}'`,
    )
    return ['script-src', "'self'", "'wasm-unsafe-eval'", ...origins, ...hashes].join(' ')
  }
}
