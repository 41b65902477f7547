import { matchPath } from 'react-router'
import { isNativeShell } from '@/core/native/shell'
import { siteAddresses } from './siteAddresses'

/** Tells whether an address leads to one of the paths, which may have parameters. */
export function offers(paths: readonly string[]): (address: string) => boolean {
  const plain = new Set(paths)
  const patterns = paths.filter((path) => /[:*]/.test(path))
  return (address) => {
    const path = address.replace(/[?#].*$/, '')
    return plain.has(path) || patterns.some((pattern) => matchPath(pattern, path) !== null)
  }
}

/** Whether the public site has this address. A till or a phone with the shell has no use for its home page. */
export const isOnSite = offers(siteAddresses.filter((path) => path !== '/' || !isNativeShell()))
