class TimeLimitError extends Error {
  override name = 'TimeLimitError'
}

/** Fails when the promise takes longer; what it comes to afterwards is dropped. */
export async function withTimeout<Value>(promise: PromiseLike<Value>, milliseconds: number, label: string) {
  let timer: ReturnType<typeof setTimeout> | undefined
  const limit = new Promise<never>((_, reject) => {
    timer = setTimeout(() => reject(new TimeLimitError(`${label} took longer than ${milliseconds} ms`)), milliseconds)
  })
  try {
    return await Promise.race([promise, limit])
  } finally {
    clearTimeout(timer)
  }
}

export const isTimeoutError = (failure: unknown): boolean => failure instanceof TimeLimitError
