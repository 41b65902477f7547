import { formatNumber } from '@/core/ui'
import type { TemperatureAlert } from './useTemperatureAlerts'

export const nameOf = ({ device_name, location_name }: TemperatureAlert) => device_name || location_name

export const degrees = (temperature: number | null) => (temperature === null ? '' : `${formatNumber(temperature)}°C`)

/** "norma: 0°C - 8°C", with the words of the screen around the dash, or "norma: ≤ 8°C" where it has one limit. */
export function rangeOf({ min_threshold, max_threshold }: TemperatureAlert, word: string, dash = '-'): string {
  if (min_threshold === null) return `${word}: ≤ ${degrees(max_threshold)}`
  if (max_threshold === null) return `${word}: ≥ ${degrees(min_threshold)}`
  return `${word}: ${degrees(min_threshold)} ${dash} ${degrees(max_threshold)}`
}

/** "Chłodnia mięsna (Piec na Lipowej): 9,4°C (norma: 0°C - 4°C)" */
export const inWords = (alert: TemperatureAlert, word: string) =>
  `${nameOf(alert)} (${alert.branch_name}): ${degrees(alert.temperature)} (${rangeOf(alert, word)})`

export const alertsKey = (count: number) => (count >= 2 && count <= 4 ? 'alertsFew' : 'alertsMany')

/** The branch's readings on the HACCP screen. */
export const readingsOf = ({ branch_id }: TemperatureAlert) => `/dashboard/haccp?tab=temperature&branch=${branch_id}`

export const isOutOfRange = ({ temperature, min_threshold, max_threshold }: TemperatureAlert) =>
  (min_threshold !== null && temperature < min_threshold) || (max_threshold !== null && temperature > max_threshold)
