import { useSearchParams } from 'react-router'

/** What the list shows stands in its address alone, so that it comes back from a profile as it was. */
export interface Shown {
  search: string
  status: 'active' | 'inactive' | 'all'
  /** a branch, or "all" */
  branch: string
  page: number
}

const isStatus = (text: string | null): text is Shown['status'] =>
  text === 'active' || text === 'inactive' || text === 'all'

export function useListAddress() {
  const [address, setAddress] = useSearchParams()
  const status = address.get('status')
  const shown: Shown = {
    search: address.get('search') ?? '',
    status: isStatus(status) ? status : 'active',
    branch: address.get('branch') ?? 'all',
    page: Math.max(1, Number.parseInt(address.get('page') ?? '', 10) || 1),
  }
  const write = (name: string, value: string, plain: string) =>
    setAddress(
      (now) => {
        const then = new URLSearchParams(now)
        then.delete('page')
        if (value === plain) then.delete(name)
        else then.set(name, value)
        return then
      },
      { replace: true },
    )
  return {
    shown,
    /** for the way to a profile */
    query: address.size ? `?${address}` : '',
    searchFor: (text: string) => write('search', text, ''),
    // without a word on it the list shows who works here, so the choice of everybody has to be said
    chooseStatus: (next: Shown['status']) => write('status', next, ''),
    chooseBranch: (branch: string) => write('branch', branch, 'all'),
    turnTo: (page: number) => write('page', String(page), '1'),
  }
}
