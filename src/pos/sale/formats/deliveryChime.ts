import { playTones } from '@/core/sound/tones'

/** Three rising tones. */
export const playDeliveryChime = (): void =>
  playTones(
    [
      { hz: 600, at: 0 },
      { hz: 800, at: 0.15 },
      { hz: 1000, at: 0.3 },
    ],
    0.12,
  )
