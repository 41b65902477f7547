/** "1h 30min"; 0 is "0h", and a sign is left out. */
export function formatDurationMinutes(minutes: number): string {
  const [hours, rest] = [Math.floor(Math.abs(minutes) / 60), Math.abs(minutes) % 60]
  return `${hours}h${rest ? ` ${rest}min` : ''}`
}

/** "22:00 – 06:00", or only when it began. */
export const formatSpan = ({ start, end }: { start: string; end: string | null }): string =>
  [start, end].flatMap((at) => (at ? [at.slice(11, 16)] : [])).join(' – ')
