/** An answer tells whole seconds, and takes a while. */
const SMALL_MS = 3000

let ahead = 0

/** Learns from an answer that was made just now how far the device's clock is off. */
export function hearTime(answer: Response): void {
  const told = Date.parse(answer.headers.get('date') ?? '')
  if (Number.isNaN(told)) return
  const difference = told + 500 - Date.now()
  ahead = Math.abs(difference) > SMALL_MS ? difference : 0
}

/** A moment of the device's clock by the server's: what others read must not hang on a till's own. */
export const byServer = (moment: number): number => moment + ahead

export const serverNow = (): number => byServer(Date.now())
