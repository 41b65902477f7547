import { useSearchParams } from 'react-router'

/** The open part of a record as the address has it (`?tab=godziny`), so that a link leads there and "back" leads out. */
export function useAddressPart<Value extends string>(
  parts: readonly { value: Value }[],
  name = 'tab',
): [part: Value | null, open: (part: Value | null) => void] {
  const [address, setAddress] = useSearchParams()
  const part = parts.find(({ value }) => value === address.get(name))?.value ?? null
  return [
    part,
    (next) =>
      setAddress((now) => {
        const then = new URLSearchParams(now)
        if (next === null) then.delete(name)
        else then.set(name, next)
        return then
      }),
  ]
}
