const PLACE = 'company-of-link'

/**
 * Links in letters name the company that they are about, for their reader may work for several. The address is cleaned before the
 * router sees it; the name is kept, because a sign-in may come first.
 */
export function takeCompanyOfLink(): void {
  const address = new URL(window.location.href)
  const company = address.searchParams.get('company')
  if (!company) return
  sessionStorage.setItem(PLACE, company)
  address.searchParams.delete('company')
  window.history.replaceState(window.history.state, '', address.pathname + address.search + address.hash)
}

export const companyOfLink = () => sessionStorage.getItem(PLACE)
export const forgetCompanyOfLink = () => sessionStorage.removeItem(PLACE)
