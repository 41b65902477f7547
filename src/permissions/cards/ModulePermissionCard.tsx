/*
 * Shows one module as a switch with a sentence on its rights, and passes the open module down to
 * the panel inside. The current and the saved rights go through the same wording, so the two can
 * be compared as text. Nothing is saved here: changes leave through change.
 */
import { useLanguage } from '@/core/texts'
import { Grant } from '@/core/ui'
import type { Rights } from '../record/rights'
import { accessOf } from '../record/scopes'
import { type OpenModule, OpenModuleContext } from './controls'
import { ModuleRights } from './ModuleRights'
import { inSentence, useRightsInWords } from './useRightsInWords'

/** One module: whether somebody has it, in words how far, and inside each of its rights. */
export function ModulePermissionCard({
  open,
  onOpenChange,
  saved,
  isChanged,
  ...card
}: OpenModule & {
  open: boolean
  onOpenChange: (open: boolean) => void
  /** the rights without what waits to be saved */
  saved: Rights
  isChanged: boolean
}) {
  const { module, rights, change, disabled } = card
  const { t } = useLanguage()
  const inWords = useRightsInWords()
  const now = inWords(module, rights)
  // If the saved rights give no words, the earlier state reads as no access. Otherwise only the
  // differing halves remain: with the same does and another where, only the old where is named. If
  // both halves are equal although isChanged is set, the list is empty and the text falls back to
  // 'otherwise'.
  const before = inWords(module, saved)
  // only what is different now
  const changed = before
    ? [before.does !== now?.does && before.does, before.where !== now?.where && before.where].filter(Boolean)
    : [t('permissions.noAccess')]
  return (
    <Grant
      title={t(`modules.${module}`) || module}
      says={
        now && (
          <>
            {now.does}
            {now.where && <i>, {now.where}</i>}
          </>
        )
      }
      was={isChanged && `${t('permissions.was')}: ${inSentence(changed.join(', ') || t('permissions.otherwise'))}`}
      value={rights.has_access === true}
      onValueChange={(isOn) => change(accessOf(module, isOn, rights))}
      disabled={disabled}
      open={open}
      onOpenChange={onOpenChange}
    >
      {rights.has_access ? (
        <OpenModuleContext value={{ ...card, change: (changed) => change({ has_access: true, ...changed }) }}>
          <ModuleRights />
        </OpenModuleContext>
      ) : (
        <p className="k-help">{t('permissions.enableModuleToConfigure')}</p>
      )}
    </Grant>
  )
}
