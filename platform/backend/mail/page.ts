import type { Backend } from '../backend'

/** The address of a page for a letter. It names the company, for its reader may work for several. */
export function pageOf({ settings }: Pick<Backend, 'settings'>, path: string, company: string): string {
  const address = new URL(settings.publicUrl + path)
  address.searchParams.set('company', company)
  return address.href
}
