import { useState } from 'react'
import { useLocation } from 'react-router'
import type { SettingsTab } from './tabs'

/** An address such as ?tab=security opens a tab; choosing another one leaves the address as it is. */
export function useChosenTab() {
  const { key, search } = useLocation()
  const asked = new URLSearchParams(search).get('tab') || null
  const [chosen, setChosen] = useState({ key, tab: asked })
  if (key !== chosen.key) setChosen({ key, tab: asked ?? chosen.tab })
  // a tab that is not offered here is as good as none that is known
  return [chosen.tab as SettingsTab | null, (tab: SettingsTab | null) => setChosen({ key, tab })] as const
}
