/*
 * Shows the start page of the POS: a branch picker, notices, and a list of links to the modules.
 * The chosen branch drives the rest: settings and display secret are read for it, and together
 * with the user's rights they go into `visibleTiles`, which decides what is listed. Each result is
 * drawn by `Tile`, where the position in the list, not the module, decides which one is large. The
 * page therefore looks different for users with different rights.
 */
import { ArrowRight, Monitor, Settings } from 'lucide-react'
import { Link } from 'react-router'
import { useOrganization, usePosContext } from '@/core/organisation'
import { useLanguage } from '@/core/texts'
import { Alert, AlertDescription, ButtonLink, cx, PageHeader } from '@/core/ui'
import { usePosPermissions } from '@/core/permissions'
import { SellingMatter } from '@/organisation'
import { usePOSBranchSettings } from '@/pos/catalog'
import { useDisplaySecret } from '@/pos/floor'
import { type HubTile, visibleTiles } from './tiles'

/** Where the POS begins: the branch for all its screens, and the way to each of them. */
export default function POSHub() {
  const { t } = useLanguage()
  const { currentOrganization } = useOrganization()
  // The branch lives in the POS context, not in this component, so a choice made here is also what
  // other readers of that context get.
  const { selectedBranch, setSelectedBranch, branches } = usePosContext()
  // `rights` is what remains of the result without `loading`. The flag is kept apart to hold back
  // the notice about missing rights, which would otherwise show while the list is empty only
  // because the rights are still being read.
  const { loading, ...rights } = usePosPermissions()
  // An empty selection is passed as null, here and for the display secret, so that both hooks have
  // one value for "no branch".
  const { settings } = usePOSBranchSettings(selectedBranch || null)
  const displaySecret = useDisplaySecret(selectedBranch || null)
  // The order of this list matters: its first entry gets the wide cell and the green button. A
  // user with kitchen rights only gets kitchen and delivery, so kitchen is the large one; with
  // sales rights it is the terminal.
  const tiles = visibleTiles(rights, settings, currentOrganization?.id ?? '', selectedBranch, displaySecret)
  return (
    <>
      <PageHeader
        title="POS"
        note={t('posHub.choose')}
        branch={{ branches, value: selectedBranch, onValueChange: setSelectedBranch }}
      />
      {rights.canAccessConfig && selectedBranch && (
        <div className="mt-6 max-w-160 empty:hidden">
          <SellingMatter key={selectedBranch} branchId={selectedBranch} />
        </div>
      )}
      {tiles.length === 0 && !loading && (
        <Alert variant="destructive" className="mt-6">
          <AlertDescription>{t('posHub.noRights')}</AlertDescription>
        </Alert>
      )}
      <ul className="mt-4 grid grid-cols-1 gap-2 lg:auto-rows-[minmax(8.5rem,1fr)] lg:grid-cols-3 lg:gap-3">
        {tiles.map((tile, place) => (
          <li key={tile.id} className={cx('grid grid-cols-1', place === 0 && 'lg:col-span-2')}>
            <Tile {...tile} isFirst={place === 0} />
          </li>
        ))}
      </ul>
      <ButtonLink icon={Settings} to="/dashboard/pos/config" className="mt-3">
        {t('posHub.configuration')}
      </ButtonLink>
    </>
  )
}

/** The first is what people come for: it is larger, and has the green button. */
function Tile({ id, icon: Icon, href, opensWindow, isFirst }: HubTile & { isFirst: boolean }) {
  const { t } = useLanguage()
  // The sign and the words below hang on the same flag as `target`, so a link that opens a new
  // window also says so. A tile without the flag counts as one that stays in this window.
  const Sign = opensWindow ? Monitor : ArrowRight
  const go = t(opensWindow ? 'posHub.openWindow' : 'posHub.start')
  return (
    <Link
      to={href}
      {...(opensWindow && { target: '_blank', rel: 'noopener noreferrer' })}
      className={cx(
        'group flex items-center rounded-lg bg-paper text-ink no-underline hover:bg-well active:bg-well',
        isFirst ? 'flex-wrap gap-x-5 gap-y-3 p-4 lg:px-6' : 'gap-3.5 px-4 py-3 lg:items-stretch lg:pt-4',
      )}
    >
      <span
        className={cx(
          'grid flex-none place-items-center rounded-md',
          isFirst ? 'size-18 bg-ink text-sheet [&>svg]:size-10' : 'size-11 bg-well group-hover:bg-well-deep',
        )}
      >
        <Icon aria-hidden />
      </span>
      <span className="flex min-w-0 flex-1 flex-col">
        <b className={cx('font-bold [font-stretch:87.5%]', isFirst ? 'text-2xl' : 'text-lg/6')}>
          {t(`posHub.tiles.${id}.title`)}
        </b>
        <span className={cx('text-soft', isFirst ? 'text-base' : 'text-sm/5')}>
          {t(`posHub.tiles.${id}.description`)}
        </span>
        {!isFirst && (
          <span className="mt-auto flex items-center gap-1.5 pt-2 text-sm font-semibold max-lg:hidden">
            {go} <Sign aria-hidden className="size-4" />
          </span>
        )}
      </span>
      {isFirst ? (
        <span className="k-btn k-btn--primary min-h-14 text-lg max-sm:w-full lg:min-h-18 lg:px-8">
          {go} <Sign aria-hidden />
        </span>
      ) : (
        <Sign aria-hidden className="size-5 flex-none lg:hidden" />
      )}
    </Link>
  )
}
