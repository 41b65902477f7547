const two = (number: number) => String(number).padStart(2, '0')

/** "09:05", by this device's clock. Written by hand: lists have one in each row, and making a format for it takes long. */
export function formatClock(instant: string | Date): string {
  const at = new Date(instant)
  return `${two(at.getHours())}:${two(at.getMinutes())}`
}
