import { hasChallengeService } from '@/core/challenge/service'
import { isNativeShell } from '@/core/native'
import { isOnProductSite } from '../account/addresses'

/** Only the product's own site asks whoever signs in to prove that he is a person. */
export const isChallengeUsed = () => hasChallengeService && !isNativeShell() && isOnProductSite()
