/** What mail servers let one sender open at the same time, and how many of these letters take that nobody waits for. */
const [MOST, MOST_PATIENT] = [3, 2]

interface Waiting {
  isUrgent: boolean
  start: () => void
}

/** Hands out the connections to a mail server. One is left for codes and links, and these go first. */
export class Connections {
  private open = 0
  private patient = 0
  private waiting: Waiting[] = []

  async use<Result>(isUrgent: boolean, work: () => Promise<Result>): Promise<Result> {
    await new Promise<void>((start) => {
      this.waiting.push({ isUrgent, start })
      this.startNext()
    })
    try {
      return await work()
    } finally {
      this.open--
      if (!isUrgent) this.patient--
      this.startNext()
    }
  }

  private startNext(): void {
    const next =
      this.waiting.find(({ isUrgent }) => isUrgent) ?? (this.patient < MOST_PATIENT ? this.waiting[0] : undefined)
    if (!next || this.open >= MOST) return
    this.waiting = this.waiting.filter((other) => other !== next)
    this.open++
    if (!next.isUrgent) this.patient++
    next.start()
  }
}
