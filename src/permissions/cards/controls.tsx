import { createContext, type ReactNode, use } from 'react'
import type { ModuleName } from '@/core/permissions'
import { type TextKey, useLanguage } from '@/core/texts'
import { Checkbox, Choices, Field, RadioGroup } from '@/core/ui'
import type { Flag, Named } from '../record/rightLists'
import type { Rights } from '../record/rights'

/** The module whose rights an open card shows. */
export interface OpenModule {
  module: ModuleName
  rights: Rights
  change: (changed: Rights) => void
  disabled: boolean
  /** The person needs the code of a device in the branch, so that a module may be open elsewhere. */
  asksForCode?: boolean
  /** The rights are a template's, which may be given to anybody and holds less than a person's own. */
  inTemplate?: boolean
  /** Those to choose from, where single ones can be chosen. */
  branches: { id: string; name: string }[]
}

export const OpenModuleContext = createContext<OpenModule | null>(null)

export function useOpenModule(): OpenModule {
  const open = use(OpenModuleContext)
  if (!open) throw new Error('Rights stand in the card of their module')
  return open
}

/** A right that is there or not; `follows` names what else changes with it. */
export function Tick({
  of,
  label,
  note,
  follows,
}: {
  of: Flag
  label: TextKey
  note?: TextKey
  follows?: (isOn: boolean) => Rights
}) {
  const { rights, change, disabled } = useOpenModule()
  const { t } = useLanguage()
  return (
    <Checkbox
      label={
        note ? (
          <>
            {t(label)}
            <span className="k-help block">{t(note)}</span>
          </>
        ) : (
          t(label)
        )
      }
      value={rights[of] === true}
      onValueChange={(isOn) => change({ [of]: isOn, ...follows?.(isOn) })}
      disabled={disabled}
    />
  )
}

export const Ticks = ({ title, of, children }: { title: TextKey; of: readonly Named[]; children?: ReactNode }) => (
  <Choices title={useLanguage().t(title)}>
    {of.map(([column, label, note]) => (
      <Tick key={column} of={column} label={label} note={note} />
    ))}
    {children}
  </Choices>
)

/** One of a few; each option says which rights it stands for. */
export function OneOf<Value extends string>({
  title,
  value,
  options,
}: {
  title: TextKey
  value: Value | null | undefined
  options: { value: Value; label: TextKey; note?: TextKey; rights: Rights }[]
}) {
  const { change, disabled } = useOpenModule()
  const { t } = useLanguage()
  return (
    <Choices title={t(title)}>
      <Field>
        <RadioGroup
          aria-label={t(title)}
          value={value ?? null}
          options={options.map((option) => ({
            value: option.value,
            label: t(option.label),
            note: option.note && t(option.note),
          }))}
          onValueChange={(chosen) => change(options.find((option) => option.value === chosen)!.rights)}
          disabled={disabled}
        />
      </Field>
    </Choices>
  )
}
