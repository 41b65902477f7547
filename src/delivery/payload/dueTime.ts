import { at } from './entries'

/** Whether the aggregator's order is due at the guest's door then, and not at the restaurant's counter. */
export function isDoorTime(payload: unknown, time: string | null): boolean {
  const wanted = at(payload, 'expected_time')
  return (
    at(payload, 'service_type') === 'delivery' &&
    !at(payload, 'expected_time_pickup') &&
    typeof wanted === 'string' &&
    time !== null &&
    Date.parse(wanted) === Date.parse(time)
  )
}
