import type { ComponentProps, ReactNode } from 'react'
import { usePosContext } from '@/core/organisation'
import { Rule, Rules, SkeletonLines } from '@/core/ui'
import { SettingsSection } from '../SettingsSection'
import type { BranchSettings } from './branchSettings'
import { usePOSBranchSettings } from './usePOSBranchSettings'

type Save = ReturnType<typeof usePOSBranchSettings>['updateSettings']

/** A section about settings of the chosen branch; it is missing for whoever may not read them. */
export function BranchSettingsSection({
  children,
  ...section
}: Omit<ComponentProps<typeof SettingsSection>, 'children'> & {
  children: (settings: BranchSettings, save: Save, saving: boolean) => ReactNode
}) {
  const { settings, loading, saving, updateSettings } = usePOSBranchSettings(usePosContext().selectedBranch)
  if (!settings && !loading) return null
  return (
    <SettingsSection {...section}>
      {settings ? children(settings, updateSettings, saving) : <SkeletonLines lines={2} />}
    </SettingsSection>
  )
}

type Flag = {
  [Column in keyof BranchSettings]: BranchSettings[Column] extends boolean ? Column : never
}[keyof BranchSettings]

/** Turns one of the branch's settings on and off, at once. */
export function SettingSwitch({
  column,
  label,
  ...rest
}: {
  column: Flag
  label: string
  /** The section is called the same. */
  named?: boolean
  help: string
}) {
  const { settings, saving, updateSettings } = usePOSBranchSettings(usePosContext().selectedBranch)
  return (
    <Rules>
      <Rule
        title={label}
        named={rest.named}
        note={rest.help}
        value={settings?.[column] ?? false}
        disabled={saving}
        onValueChange={(on) => updateSettings({ [column]: on })}
      />
    </Rules>
  )
}
