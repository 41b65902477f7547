import type { Ref } from 'react'
import type { BranchForm, BranchRecord } from './record'

export interface BranchFieldsProps {
  form: BranchForm
  /** the record as it is stored; a new one has none yet */
  branch?: BranchRecord
}

/** What the page gives to each panel of a saved branch, which takes what it needs. */
export interface BranchPanelProps {
  branchId: string
  organizationId: string
  /** the record as it is stored */
  branch: BranchRecord
  /** the page's form, for a panel that reads entries before they are saved: `useWatch({ control: form.control })` */
  form: BranchForm
  /** The panel calls it after it has saved a column of the branch itself. */
  onUpdate: () => void
}

/** A panel that has no button of its own: the page's button saves it. */
export interface SavedPanelProps extends BranchPanelProps {
  /** `useImperativeHandle(handle, () => ({ save, discard }))` */
  handle: Ref<PanelHandle>
  /** How many changes wait to be saved: with the first one the page offers its button. */
  onUnsaved: (changes: number) => void
}

export interface PanelHandle {
  /** Saves what was changed, if anything; what it throws is told to the user. */
  save: () => Promise<void>
  /** Goes back to what is stored. */
  discard: () => void
}
