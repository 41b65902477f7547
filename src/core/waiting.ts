export const pause = (milliseconds: number) => new Promise<void>((resolve) => setTimeout(resolve, milliseconds))

/** Gives up waiting; what was begun may still end by itself. */
export function within<Told>(milliseconds: number, work: Promise<Told>, message = 'timeout'): Promise<Told> {
  let timer: ReturnType<typeof setTimeout> | undefined
  const late = new Promise<never>((_, reject) => {
    timer = setTimeout(() => reject(new Error(message)), milliseconds)
  })
  return Promise.race([work, late]).finally(() => clearTimeout(timer))
}

/** What a plugin says when it fails. */
export function textOf(failure: unknown): string {
  const { message } = (failure ?? {}) as { message?: unknown }
  const text = typeof failure === 'string' ? failure : message
  return typeof text === 'string' ? text : ''
}
