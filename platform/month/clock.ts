declare global {
  /** of movable.mjs; missing when the program was not started with it */
  var setClock: ((moment: number) => void) | undefined
}

/** A moment by the clocks in Poland, which go forward in the night to 28 March 2027. */
export const momentOf = (day: string, time: string): Date =>
  new Date(`${day}T${time}:00${`${day} ${time}` >= '2027-03-28 02:00' ? '+02:00' : '+01:00'}`)

export const dayOf = (first: string, number: number): string => {
  const day = new Date(`${first}T12:00:00Z`)
  day.setUTCDate(day.getUTCDate() + number)
  return day.toISOString().slice(0, 10)
}

let present = new Date().toLocaleDateString('sv', { timeZone: 'Europe/Warsaw' })
/** The day on the calendar in Poland. */
export const today = (): string => present

/** Sets the clock of program, server and database; within the month it only goes forward. */
export function setClock(day: string, time: string, isStart = false): void {
  if (!globalThis.setClock) throw new Error('The month is played by npm run month, which brings the clock along.')
  const moment = momentOf(day, time).getTime()
  present = day
  if (isStart || moment > Date.now()) globalThis.setClock(moment)
}
