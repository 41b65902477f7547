import { formatNumber } from '@/core/ui'

/** "72,5 °C"; a question mark for what was not measured. */
export const degrees = (temperature: number | null): string =>
  temperature === null ? '?' : `${formatNumber(temperature)} °C`
