/**
 * Sends no call that KSeF has just refused as one too many, for trying on lengthens the wait: it is answered here as KSeF would.
 * Limits hold for each company and kind of call.
 */
export function sparing(load: typeof fetch, company: string, waits: Map<string, number>): typeof fetch {
  return async (input, init) => {
    const kind = new URL(input as string).pathname.replace(/[^/]*\d[^/]*/g, '*')
    const key = `${company} ${init?.method ?? 'GET'} ${kind}`
    const left = Math.ceil(((waits.get(key) ?? 0) - Date.now()) / 1000)
    if (left > 0) return new Response(null, { status: 429, headers: { 'retry-after': String(left) } })
    const answer = await load(input, init)
    if (answer.status === 429) {
      const seconds = Number(answer.headers.get('retry-after')) || 60
      waits.set(key, Date.now() + seconds * 1000)
    }
    return answer
  }
}
