import { useState } from 'react'

/** A value that is saved when its field is left. What could not be saved stays in the field, to be tried again. */
export function useEntry<Value>(saved: Value, save: (value: Value) => Promise<boolean>) {
  const [typed, setTyped] = useState<{ value: Value } | null>(null)
  const [hasFailed, setFailed] = useState(false)
  const leave = async () => {
    if (!typed) return
    const isDone = typed.value === saved || (await save(typed.value))
    setFailed(!isDone)
    // somebody may have typed on meanwhile
    if (isDone) setTyped((now) => (now === typed ? null : now))
  }
  return {
    value: typed ? typed.value : saved,
    hasFailed,
    onValueChange: (value: Value) => setTyped({ value }),
    onBlur: () => void leave(),
  }
}
