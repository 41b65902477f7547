import { BACKEND_URL, productSetting } from '@/core/client/productSettings'
import { translate } from '@/core/texts'

/** The messaging gateway. It sends WhatsApp messages, remembers them and mends what got stuck. */
const WA_API_URL = productSetting('WA_API_URL')

/** The sample restaurant's gateway is played by the product's own server. */
const SAMPLE_TOKEN = 'Bearer sample:'
const STAND_IN = `${BACKEND_URL}/functions/v1/wa-stand-in?path=`

const patienceMs = 30_000

export type GatewayHeaders = { Authorization: string; 'Content-Type': string }

export type GatewayOptions = { method?: string; body?: string; headers?: Record<string, string> }

/** Asking again would bring the same answer. */
export class GatewayRefusal extends Error {}

/** Asks the gateway, which answers everything in JSON. */
export async function gatewayFetch<Answer = unknown>(
  path: string,
  headers: GatewayHeaders,
  options: GatewayOptions = {},
): Promise<Answer> {
  const base = headers.Authorization.startsWith(SAMPLE_TOKEN) ? STAND_IN : WA_API_URL
  if (!base) throw new GatewayRefusal(translate('notices.noGateway'))
  const response = await fetch(base + path, {
    ...options,
    headers: { ...headers, ...options.headers },
    signal: AbortSignal.timeout(patienceMs),
  })
  if (!response.ok) {
    const Failure = response.status < 500 ? GatewayRefusal : Error
    throw new Failure(`WA API error ${response.status}: ${await response.text()}`)
  }
  return (await response.json()) as Answer
}
