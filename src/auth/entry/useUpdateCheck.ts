import { useState } from 'react'

export function useUpdateCheck() {
  const [isCheckingUpdate] = useState(false)
  return { isCheckingUpdate, letUpdateIn: () => Promise.resolve() }
}
