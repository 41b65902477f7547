import { ArrowRight, Monitor, Settings } from 'lucide-react'
import { Link } from 'react-router'
import { useOrganization, usePosContext } from '@/core/organisation'
import { isOffered } from '@/core/routes/rooms'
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
  const { selectedBranch, setSelectedBranch, branches } = usePosContext()
  const { loading, ...rights } = usePosPermissions()
  const { settings } = usePOSBranchSettings(selectedBranch || null)
  const displaySecret = useDisplaySecret(selectedBranch || null)
  const tiles = visibleTiles(rights, settings, currentOrganization?.id ?? '', selectedBranch, displaySecret).filter(
    ({ href }) => isOffered(href),
  )
  return (
    <>
      <PageHeader title="POS" branch={{ branches, value: selectedBranch, onValueChange: setSelectedBranch }} />
      <p className="text-soft">{t('posHub.choose')}</p>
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
      <ul className="mt-6 grid gap-3 lg:grid-cols-3">
        {tiles.map((tile) => (
          <li key={tile.id} className="grid">
            <Tile {...tile} />
          </li>
        ))}
      </ul>
      <ButtonLink variant="plain" icon={Settings} to="/dashboard/pos/config" className="mt-6 -ml-4">
        {t('posHub.configuration')}
      </ButtonLink>
    </>
  )
}

function Tile({ id, icon: Icon, href, opensWindow }: HubTile) {
  const { t } = useLanguage()
  const Sign = opensWindow ? Monitor : ArrowRight
  return (
    <Link
      to={href}
      {...(opensWindow && { target: '_blank', rel: 'noopener noreferrer' })}
      className="group flex flex-col gap-4 rounded-lg bg-paper p-4 text-ink no-underline"
    >
      <span className="flex gap-4">
        <span className="grid size-12 flex-none place-items-center rounded-md bg-herb-tint text-herb">
          <Icon aria-hidden />
        </span>
        <span className="min-w-0">
          <b className="flex items-center gap-2 text-lg font-bold [font-stretch:87.5%]">
            {t(`posHub.tiles.${id}.title`)}
            <ArrowRight
              aria-hidden
              className="size-4 opacity-0 group-focus-visible:opacity-100 group-hover:opacity-100"
            />
          </b>
          <span className="block text-sm text-soft">{t(`posHub.tiles.${id}.description`)}</span>
        </span>
      </span>
      <span className={cx('k-btn mt-auto', id === 'terminal' && 'k-btn--primary')}>
        {t(opensWindow ? 'posHub.openWindow' : 'posHub.start')}
        <Sign aria-hidden />
      </span>
    </Link>
  )
}
