/** What is under way on the screens of this page and should be finished before anything interrupts it. */
const reasons = new Set<string>()

export function setUnderWay(reason: string, isUnderWay: boolean): void {
  if (isUnderWay) reasons.add(reason)
  else reasons.delete(reason)
}

/** Whether a screen of this page holds a reason. */
export const isSomethingUnderWay = () => reasons.size > 0

export const whatIsUnderWay = () => [...reasons].join(', ')
