import { hasChallengeService, loadChallengeService } from '@/core/challenge/service'
import { BOT_CHALLENGE_SITE_KEY } from '@/core/client/productSettings'

/** Finds out without a question that a person is there. */
export class Challenge {
  /** what proves it, once it is known */
  token: string | undefined
  private remove: (() => void) | undefined

  constructor(private readonly place: HTMLElement) {
    this.renew()
  }

  /** A token is good for one exchange. */
  renew(): void {
    this.token = undefined
    this.remove?.()
    this.remove = undefined
    if (!hasChallengeService) return
    const forget = () => void (this.token = undefined)
    loadChallengeService().then(
      (service) => {
        this.remove = service.render(this.place, {
          siteKey: BOT_CHALLENGE_SITE_KEY,
          size: 'invisible',
          retryAfter: 5000,
          renewsExpired: true,
          onToken: (token) => void (this.token = token),
          onExpired: forget,
          onError: forget,
          onUnsupported: forget,
        })
      },
      // the server hears visitors without a token, too
      () => {},
    )
  }
}
