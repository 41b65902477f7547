import type { Tone } from '@/core/ui'

/** Why the gateway has reset a session; those that followed a failure stand out. */
const RESET_REASON_LABELS: Record<string, Tone | undefined> = {
  retry_threshold: 'wrong',
  periodic_sweep: undefined,
  deep_sweep: undefined,
  manual_admin: undefined,
  manual_admin_all: undefined,
  manual_ui: undefined,
  preemptive_stale: undefined,
  manual_resend: undefined,
  watchdog_attempt_1: 'wrong',
  watchdog_attempt_2: 'wrong',
  watchdog_attempt_3: 'wrong',
}

export const toneOf = (reason: string): Tone | undefined => RESET_REASON_LABELS[reason]
