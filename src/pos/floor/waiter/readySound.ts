import { playTones } from '@/core/sound/tones'

/** Two short tones: a dish stands at the pass. */
export const playReadySound = (): void =>
  playTones(
    [
      { hz: 800, at: 0 },
      { hz: 1000, at: 0.15 },
    ],
    0.3,
  )
