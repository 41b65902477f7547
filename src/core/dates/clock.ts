/** "09:05", by this device's clock. */
export const formatClock = (instant: string | Date): string =>
  new Date(instant).toLocaleTimeString('pl-PL', { hour: '2-digit', minute: '2-digit' })
