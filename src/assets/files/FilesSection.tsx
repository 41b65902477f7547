/*
 * Wraps AssetFiles in a titled section and works out from the module permissions what the user may
 * do there. A closed record turns all three rights off, whatever the permissions say.
 */
import { useModulePermissions } from '@/core/permissions'
import { useLanguage } from '@/core/texts'
import { Section } from '@/core/ui'
import { AssetFiles } from './AssetFiles'
import { type Asset, type AssetKind, useAssetFiles } from './assetFiles'

/** The papers on the page of a record; of a closed one they can only be read. */
export function FilesSection({ kind, asset, isClosed = false }: { kind: AssetKind; asset: Asset; isClosed?: boolean }) {
  const { t } = useLanguage()
  const { canCreate, canEdit, canDelete } = useModulePermissions(kind === 'vehicle' ? 'vehicles' : 'equipment')
  // Undefined while loading; then, as with zero, the title carries no number.
  const count = useAssetFiles(kind, asset.id).data?.length
  return (
    <Section title={`${t('assetFiles.title')}${count ? ` (${count})` : ''}`}>
      <AssetFiles
        kind={kind}
        asset={asset}
        canAdd={!isClosed && (canCreate || canEdit)}
        canChange={!isClosed && canEdit}
        canDelete={!isClosed && (canEdit || canDelete)}
      />
    </Section>
  )
}
