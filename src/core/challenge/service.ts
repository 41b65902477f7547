import { BOT_CHALLENGE_SITE_KEY, productSetting } from '../client/productSettings'

export interface WidgetOptions {
  siteKey: string
  /** an invisible one finds out by itself */
  size: 'normal' | 'compact' | 'invisible'
  /** milliseconds after which the widget tries again by itself */
  retryAfter: number
  /** a lapsed token is replaced without being asked for */
  renewsExpired: boolean
  onToken: (token: string) => void
  onExpired: () => void
  onError: (code: string) => void
  onUnsupported: () => void
}

/** What the script of the challenge service puts into the page. */
interface ChallengeService {
  /** draws a widget into the element and gives the way to take it out */
  render: (element: HTMLElement, options: WidgetOptions) => () => void
}

declare global {
  interface Window {
    botChallenge?: ChallengeService
  }
}

const SCRIPT_URL = productSetting('BOT_CHALLENGE_SCRIPT_URL')

export const hasChallengeService = SCRIPT_URL !== '' && BOT_CHALLENGE_SITE_KEY !== ''

let loading: Promise<ChallengeService> | null = null

function load(): Promise<ChallengeService> {
  return new Promise((resolve, reject) => {
    const script = document.createElement('script')
    script.src = SCRIPT_URL
    script.async = true
    const give = () => (window.botChallenge ? resolve(window.botChallenge) : reject(new Error('No challenge service')))
    script.addEventListener('load', give)
    script.addEventListener('error', () => reject(new Error('The challenge service was not reached')))
    document.head.append(script)
  })
}

/** The service, loaded when a page first shows a widget. */
export function loadChallengeService(): Promise<ChallengeService> {
  loading ??= load().catch((error: unknown) => {
    loading = null
    throw error
  })
  return loading
}
