/** Runs the work while no other page of this browser runs it; a page that the browser has frozen is not waited for. */
export async function alone<Result>(name: string, work: () => Promise<Result>): Promise<Result> {
  if (typeof navigator === 'undefined' || !('locks' in navigator)) return work()
  let begun = false
  try {
    return await navigator.locks.request(name, { signal: AbortSignal.timeout(20_000) }, () => {
      begun = true
      return work()
    })
  } catch (error) {
    if (begun) throw error
    return work()
  }
}
