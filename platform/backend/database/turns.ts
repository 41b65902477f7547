/** Many go at once, or one alone; nobody is overtaken for long. */
export class Turns {
  /**
   * While this is set, newcomers wait; it is the promise that finish resolves.
   */
  private alone: Promise<void> | null = null
  private going = 0
  private allGone: (() => void) | null = null

  async together<Result>(work: () => Promise<Result>): Promise<Result> {
    // A loop, since another caller of byItself may have taken the next turn before this one wakes.
    while (this.alone) await this.alone
    this.going++
    try {
      return await work()
    } finally {
      if (--this.going === 0) this.allGone?.()
    }
  }

  async byItself<Result>(work: () => Promise<Result>): Promise<Result> {
    while (this.alone) await this.alone
    let finish!: () => void
    // Set before the wait for those still going: newcomers stop at it from here on, so going can
    // only fall until allGone is called.
    this.alone = new Promise((resolve) => (finish = resolve))
    if (this.going > 0) await new Promise<void>((resolve) => (this.allGone = resolve))
    this.allGone = null
    try {
      return await work()
    } finally {
      this.alone = null
      finish()
    }
  }
}
