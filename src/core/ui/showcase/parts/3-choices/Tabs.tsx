/*
 * Shows tabs in both their uses: with panels as children, and alone above a list.
 */
import { useState } from 'react'
import { TabPanel, Tabs } from '../../..'

export const about = 'Parts of one page in TabPanels, or, without panels, the states of a list.'

/**
 * A panel belongs to the tab with the same `value`, so the two must be spelled alike. The state
 * starts at "contract", so the second tab is open first.
 */
export function WithPanels() {
  const [tab, setTab] = useState('contract')
  return (
    <Tabs
      aria-label="Profil"
      tabs={[
        { value: 'data', label: 'Dane' },
        { value: 'contract', label: 'Umowa i stawka' },
        { value: 'documents', label: 'Dokumenty', count: 3 },
      ]}
      value={tab}
      onValueChange={setTab}
    >
      <TabPanel value="data">Dane osobowe</TabPanel>
      <TabPanel value="contract">Umowa zlecenie od 1 marca 2026</TabPanel>
      <TabPanel value="documents">3 dokumenty</TabPanel>
    </Tabs>
  )
}

/**
 * Without panels the tabs just report the choice, and the screen would filter its list by `state`.
 * The counts are fixed here, and `wrong` marks the overdue ones.
 */
export function StatesOfList() {
  const [state, setState] = useState('all')
  return (
    <Tabs
      aria-label="Stan faktur"
      tabs={[
        { value: 'all', label: 'Wszystkie', count: 48 },
        { value: 'due', label: 'Do zapłaty', count: 7 },
        { value: 'late', label: 'Po terminie', count: 2, wrong: true },
      ]}
      value={state}
      onValueChange={setState}
    />
  )
}
