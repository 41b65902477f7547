import { useLocation, useNavigate } from 'react-router'

/** The list as it was left: what narrows it stands in the address of the form, too. */
export function useWayBack() {
  const list = `/dashboard/expenses${useLocation().search}`
  const navigate = useNavigate()
  return { list, goBack: () => navigate(list) }
}
