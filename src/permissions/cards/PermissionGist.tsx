/*
 * Sorts the modules into lines by what reachOf makes of their rights. A module can stand under
 * both changing and deleting, while the line for only seeing leaves out whatever is in either.
 * Names of modules with unsaved changes are emphasized wherever they are listed.
 */
import type { ModuleName } from '@/core/permissions'
import { useLanguage } from '@/core/texts'
import { Gist } from '@/core/ui'
import { reachOf } from '../record/reach'
import { PERMISSION_MODULES, type Rights } from '../record/rights'

const namedAtMost = 3

/** In four lines, what somebody may do; what is not saved yet stands out. */
export function PermissionGist({
  rightsOf,
  isChanged,
}: {
  rightsOf: (module: ModuleName) => Rights
  isChanged: (module: ModuleName) => boolean
}) {
  const { t, count } = useLanguage()
  const reach = PERMISSION_MODULES.map((module) => ({ module, ...reachOf(module, rightsOf(module)) }))
  const names = (modules: { module: ModuleName }[]) =>
    modules.map(({ module }, place) => {
      const name = t(`modules.${module}`)
      return (
        <span key={module}>
          {place > 0 && ', '}
          {isChanged(module) ? <em>{name}</em> : name}
        </span>
      )
    })
  const nothing = t('permissions.nothing')
  const list = (modules: { module: ModuleName }[]) => (modules.length ? names(modules) : nothing)
  const unseen = reach.filter(({ sees }) => !sees)
  // The rest is counted only from two upwards. Five unseen modules give left = 2, so three names
  // and a count of 2; four give left = 1, and all four are named, since a count of one would save
  // nothing. With none unseen, the line says that everything is seen.
  const left = unseen.length - namedAtMost
  return (
    <Gist
      lines={[
        { name: t('permissions.changes'), value: list(reach.filter(({ changes }) => changes)) },
        { name: t('permissions.deletes'), value: list(reach.filter(({ deletes }) => deletes)) },
        {
          name: t('permissions.onlySees'),
          value: list(reach.filter(({ sees, changes, deletes }) => sees && !changes && !deletes)),
        },
        {
          name: t('permissions.doesNotSee'),
          soft: true,
          value:
            left > 1 ? (
              <>
                {names(unseen.slice(0, namedAtMost))} {t('permissions.and')} {count(left, 'permissions.others')}
              </>
            ) : unseen.length ? (
              names(unseen)
            ) : (
              t('permissions.seesEverything')
            ),
        },
      ]}
    />
  )
}
