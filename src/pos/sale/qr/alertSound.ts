import { playTones } from '@/core/sound/tones'

/** Two short rising tones: a guest has ordered at a table. */
export const playQrAlert = (): void =>
  playTones(
    [
      { hz: 880, at: 0 },
      { hz: 1320, at: 0.1 },
    ],
    0.1,
  )
